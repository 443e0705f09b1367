/*
 * Lays out what a task is, where and when it takes place, and leaves the price to the caller's
 * `children`. The caller also decides which details of the place appear, while `placeLine` and
 * `plannedTime` turn the task into the lines for address and time.
 */
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Card } from "#/ui/kit/Card";
import { InfoRow } from "#/ui/kit/InfoRow";
import { Text } from "#/ui/kit/Text";
import { TaskLocationMap } from "#/ui/map/TaskLocationMap";
import { space } from "#/ui/metrics";
import { placeLine } from "./address";
import { plannedTime } from "./plannedTime";

type Props = {
  /**
   * Any object with these fields fits, not just a whole customer view. The helpers for address and
   * time receive the same `task`, so a field that they come to need has to be listed here.
   */
  task: Pick<
    TaskCustomerView,
    | "title"
    | "description"
    | "category"
    | "subcategoryId"
    | "location"
    | "meetingPoint"
    | "addressText"
    | "addressDetails"
    | "scheduledDate"
    | "scheduledTime"
    | "deliveryWindowEnd"
  >;
  /**
   * Independent of `hasAddress`: the map can show without the address line, and the line without
   * the map.
   */
  hasMap: boolean;
  hasAddress?: boolean;
  /** Where to meet, in words. */
  meetingPlace: string | null | undefined;
  /** What the task costs the customer, or brings the performer. */
  children: ReactNode;
};

/** A task's card: what is to be done, where and when, and for how much. */
export function TaskFacts({ task, hasMap, hasAddress = true, meetingPlace, children }: Props) {
  // The description and the meeting place may be empty strings. The conditions below turn those
  // into `null`, because with `&&` the empty string itself would become a child of a view, and
  // React Native wants text inside `Text`.
  const { description, location, meetingPoint = null } = task;
  return (
    <Card style={styles.card}>
      <Text role="heading" variant="cardTitle">
        {task.title}
      </Text>
      {description ? <Text>{description}</Text> : null}
      {hasMap && (
        <TaskLocationMap
          lat={location.lat}
          lng={location.lng}
          category={task.category}
          subcategoryCode={task.subcategoryId}
          meetingPoint={meetingPoint}
        />
      )}
      <View>
        {hasAddress && (
          <InfoRow icon="map-pin" tone="primary">
            {placeLine(task)}
          </InfoRow>
        )}
        {meetingPlace ? (
          <InfoRow icon="users" tone="primary">
            {meetingPlace}
          </InfoRow>
        ) : null}
        <InfoRow icon="calendar" tone="primary">
          {plannedTime(task)}
        </InfoRow>
      </View>
      {children}
    </Card>
  );
}

/**
 * The gap separates the card's blocks. The info rows share a view of their own, so it doesn't come
 * between them.
 */
const styles = StyleSheet.create({ card: { gap: space.item } });

import { useState } from "react";
import { StyleSheet } from "react-native";
import { create } from "#/i18n/ru/mode/customer/create";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { haversineMeters, MEETING_POINT_MIN_SEPARATION_M } from "#/ui/geo/distance";
import { Button } from "#/ui/kit/Button";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { space } from "#/ui/metrics";
import { useCustCreateDraft } from "../draft";
import { taskPoint } from "../place";
import { AddRow } from "./AddRow";
import { DraftInput } from "./DraftInput";
import { Note, WarningNote } from "./PlaceNote";

/** Where the customer picks the performer up, for places that are hard to reach. */
export function MeetingPointFields() {
  const navigation = useStack<CustomerStackParams>();
  const set = useCustCreateDraft((draft) => draft.set);
  const selectedAddress = useCustCreateDraft((draft) => draft.selectedAddress);
  const pinnedPoint = useCustCreateDraft((draft) => draft.pinnedPoint);
  const meetingPoint = useCustCreateDraft((draft) => draft.meetingPoint);
  const [opened, setOpened] = useState(false);
  const workPoint = taskPoint({ selectedAddress, pinnedPoint });

  if (!meetingPoint && !opened) {
    return (
      <AddRow
        label={create.meeting_point_add}
        onPress={() => setOpened(true)}
        testID="cust-create-meeting-add"
      />
    );
  }

  const remove = () => {
    set("meetingPoint", null);
    set("meetingPointNote", "");
    setOpened(false);
  };
  const pick = () => {
    const start = meetingPoint ?? workPoint;
    navigation.navigate("MapAddrPicker", {
      returnTo: "CustCreate",
      target: "meeting",
      ...(start && { initialLat: start.lat, initialLng: start.lng }),
    });
  };
  const isNear =
    meetingPoint &&
    workPoint &&
    haversineMeters(meetingPoint, workPoint) <= MEETING_POINT_MIN_SEPARATION_M;

  return (
    <CardWithHeader
      title={create.meeting_point_label}
      bodyStyle={styles.body}
      action={
        <Touchable hitSlop={12} onPress={remove} testID="cust-create-meeting-remove">
          <Text variant="secondaryStrong" color="brandPrimary">
            {create.meeting_point_remove_short}
          </Text>
        </Touchable>
      }
    >
      <Text variant="label" color="textSecondary">
        {create.meeting_point_hint}
      </Text>
      {meetingPoint && (
        <Note icon="map-pin" color="textSecondary" text={create.meeting_point_pinned} />
      )}
      {isNear && <WarningNote text={create.meeting_point_near_task} />}
      <Button
        label={meetingPoint ? create.meeting_point_change : create.meeting_point_pick}
        variant="secondary"
        onPress={pick}
        testID="cust-create-meeting-pick"
      />
      {meetingPoint && (
        <DraftInput
          field="meetingPointNote"
          label={create.meeting_point_note_label}
          placeholder={create.meeting_point_note_placeholder}
          multiline
          numberOfLines={2}
          maxLength={300}
          testID="cust-create-meeting-note"
        />
      )}
    </CardWithHeader>
  );
}

const styles = StyleSheet.create({ body: { gap: space.row } });

import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useCategoryRequiresIp } from "../../../api/categories";
import { fill } from "../../../i18n/fill";
import { formatPrice, formatRub } from "../../../i18n/money";
import { create } from "../../../i18n/ru/mode/customer/create";
import { summary } from "../../../i18n/ru/mode/customer/summary";
import { formatHoursPretty } from "../../../i18n/schedule";
import { Card } from "../../../ui/kit/Card";
import { InfoRow } from "../../../ui/kit/InfoRow";
import { Text } from "../../../ui/kit/Text";
import { TaskLocationMap } from "../../../ui/map/TaskLocationMap";
import { PhotoLightbox } from "../../../ui/media/PhotoLightbox";
import { space } from "../../../ui/metrics";
import { placeLine } from "./address";
import { BriefPhotosCard } from "./BriefPhotosCard";
import { plannedTime } from "./plannedTime";
import { TaskIncidentCard } from "./TaskIncidentCard";
import { TaskRouteCard } from "./TaskRouteCard";

type Props = {
  task: TaskCustomerView;
  showMap?: boolean;
  /** The screen itself shows the performer on a map, their vehicle and what went wrong. */
  isFollowed?: boolean;
};

/** What the customer ordered, on every screen of the task. */
export function TaskSummaryBlock({ task, showMap = false, isFollowed = false }: Props) {
  const [photo, setPhoto] = useState<string | null>(null);
  const order = <OrderCard task={task} showMap={showMap} />;
  return (
    <View style={styles.block}>
      {!isFollowed && order}
      {!isFollowed && <TaskIncidentCard taskId={task.id} />}
      <TaskRouteCard
        customer
        trackPerformer
        isFollowed={isFollowed}
        taskId={task.id}
        category={task.category}
        subcategoryCode={task.subcategoryId}
        taskStatus={task.status}
      />
      {isFollowed && order}
      <BriefPhotosCard
        keys={task.briefPhotos}
        urls={task.briefPhotosUrls}
        label={summary.brief_photo_label}
        onPhotoPress={setPhoto}
      />
      <PhotoLightbox uri={photo} onClose={() => setPhoto(null)} />
    </View>
  );
}

function OrderCard({ task, showMap }: { task: TaskCustomerView; showMap: boolean }) {
  const { category, subcategoryId, location, meetingPoint = null } = task;
  // A transport task shows its route instead.
  const isTransport = useCategoryRequiresIp(category, subcategoryId);
  return (
    <Card style={styles.card}>
      <Text role="heading" variant="cardTitle">
        {task.title}
      </Text>
      {task.description !== null && <Text>{task.description}</Text>}
      {showMap && !isTransport && (
        <TaskLocationMap
          lat={location.lat}
          lng={location.lng}
          category={category}
          subcategoryCode={subcategoryId}
          meetingPoint={meetingPoint}
        />
      )}
      <View>
        <InfoRow icon="map-pin" tone="primary">
          {placeLine(task)}
        </InfoRow>
        {meetingPoint && (
          <InfoRow icon="users" tone="primary">
            {meetingPoint.text ?? create.meeting_point_pinned}
          </InfoRow>
        )}
        <InfoRow icon="calendar" tone="primary">
          {plannedTime(task)}
        </InfoRow>
      </View>
      <Text variant="cardTitle" color="payoutText">
        {formatPrice(task.priceTotalKop)}
      </Text>
      {task.hourlyRateKop ? (
        <Text variant="label" color="textSecondary">
          {fill(summary.hourly_rate_breakdown, {
            rate: formatRub(task.hourlyRateKop),
            hours: formatHoursPretty(task.estimatedHours),
          })}
        </Text>
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  block: { gap: space.block },
  card: { gap: space.line },
});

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
import { Text } from "../../../ui/kit/Text";
import { TaskLocationMap } from "../../../ui/map/TaskLocationMap";
import { PhotoLightbox } from "../../../ui/media/PhotoLightbox";
import { space } from "../../../ui/metrics";
import { addressLineForDisplay } from "./address";
import { BriefPhotosCard } from "./BriefPhotosCard";
import { InfoRow } from "./InfoRow";
import { plannedTime } from "./plannedTime";
import { TaskIncidentCard } from "./TaskIncidentCard";
import { TaskRouteCard } from "./TaskRouteCard";

type Props = { task: TaskCustomerView; showMap?: boolean };

/** What the customer ordered, on every screen of the task. */
export function TaskSummaryBlock({ task, showMap = false }: Props) {
  const [photo, setPhoto] = useState<string | null>(null);
  return (
    <View style={styles.block}>
      <OrderCard task={task} showMap={showMap} />
      <TaskIncidentCard taskId={task.id} />
      <TaskRouteCard
        customer
        trackPerformer
        taskId={task.id}
        category={task.category}
        subcategoryCode={task.subcategoryId}
        taskStatus={task.status}
      />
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

function OrderCard({ task, showMap }: Required<Props>) {
  const { category, subcategoryId, location, meetingPoint = null } = task;
  // A transport task shows its route instead.
  const isTransport = useCategoryRequiresIp(category, subcategoryId);
  const address = addressLineForDisplay(task.addressText);
  return (
    <Card style={styles.card}>
      <Text role="heading" variant="cardTitle">
        {task.title}
      </Text>
      {task.description !== null && <Text color="textSecondary">{task.description}</Text>}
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
          {task.addressDetails === null ? address : `${address}, ${task.addressDetails}`}
        </InfoRow>
        {meetingPoint && (
          <InfoRow icon="users">{meetingPoint.text ?? create.meeting_point_pinned}</InfoRow>
        )}
        <InfoRow icon="calendar">{plannedTime(task)}</InfoRow>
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

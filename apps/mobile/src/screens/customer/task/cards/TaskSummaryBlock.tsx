/*
 * Shows what was ordered: the price and facts, the route, the photos and, unless the screen does
 * so itself, a reported incident. isFollowed changes the order as well as the content: normally
 * the order card comes first, then the incident and the route, while on a followed task the route
 * leads and the order card comes after it. The block also holds the photo that is open: a press in
 * the photo card sets it, and closing the lightbox clears it.
 */
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useCategoryRequiresIp } from "#/api/categories";
import { formatPrice } from "#/i18n/money";
import { create } from "#/i18n/ru/mode/customer/create";
import { summary } from "#/i18n/ru/mode/customer/summary";
import { BriefPhotosCard } from "#/screens/shared/task/BriefPhotosCard";
import { HourlyRate } from "#/screens/shared/task/HourlyRate";
import { TaskFacts } from "#/screens/shared/task/TaskFacts";
import { TaskIncidentCard } from "#/screens/shared/task/TaskIncidentCard";
import { TaskRouteCard } from "#/screens/shared/task/TaskRouteCard";
import { Text } from "#/ui/kit/Text";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { space } from "#/ui/metrics";

type Props = {
  task: TaskCustomerView;
  /**
   * Only a wish: a transport task gets no map in its order card even when this is true.
   */
  showMap?: boolean;
  /** The screen itself shows the performer on a map, their vehicle and incidents. */
  isFollowed?: boolean;
};

/** What the customer ordered, on every screen of the task. */
export function TaskSummaryBlock({ task, showMap = false, isFollowed = false }: Props) {
  // Null means that no photo is open.
  const [photo, setPhoto] = useState<string | null>(null);
  // Built once and placed in one of two spots below. The two conditions exclude each other, so the
  // card is drawn exactly once.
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
  const { meetingPoint } = task;
  // A transport task shows its route instead.
  const isTransport = useCategoryRequiresIp(task.category, task.subcategoryId);
  // Without a meeting point the empty value is passed on as it is. A point that has no text, just
  // a place on the map, gets a fixed caption.
  return (
    <TaskFacts
      task={task}
      hasMap={showMap && !isTransport}
      meetingPlace={meetingPoint && (meetingPoint.text ?? create.meeting_point_pinned)}
    >
      <Text variant="cardTitle" color="payoutText">
        {formatPrice(task.priceTotalKop)}
      </Text>
      <HourlyRate task={task} text={summary.hourly_rate_breakdown} />
    </TaskFacts>
  );
}

const styles = StyleSheet.create({ block: { gap: space.block } });

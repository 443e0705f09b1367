import type { TaskPerformerPreview } from "@quorvel/contract/performer-task-view";
import type { TaskStatus } from "@quorvel/contract/shared";
import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useCategoryRequiresIp } from "../../../../api/categories";
import { useStoreDemo } from "../../../../api/features";
import { taskFeedRoot } from "../../../../api/keys";
import { refresh } from "../../../../api/requests";
import { useTaskAsPerformer } from "../../../../api/tasks";
import { formatAboutPrice } from "../../../../i18n/money";
import { common } from "../../../../i18n/ru/common";
import { task_detail } from "../../../../i18n/ru/mode/performer/task_detail";
import { task_route } from "../../../../i18n/ru/task_route";
import type { PerformerStackParams } from "../../../../navigation/params";
import { useParams } from "../../../../navigation/useParams";
import { useReplaceSelf } from "../../../../navigation/useReplaceSelf";
import { useStack } from "../../../../navigation/useStack";
import { Button } from "../../../../ui/kit/Button";
import { InnerScreen } from "../../../../ui/kit/InnerScreen";
import { LoadingIndicator } from "../../../../ui/kit/LoadingIndicator";
import { ScreenScroll } from "../../../../ui/kit/ScreenScroll";
import { Text } from "../../../../ui/kit/Text";
import { useGoBack } from "../../../../ui/kit/useGoBack";
import { EmptyList } from "../../../../ui/loaded/EmptyList";
import { LoadFailed } from "../../../../ui/loaded/LoadFailed";
import { NotRefreshed } from "../../../../ui/loaded/NotRefreshed";
import { heldData } from "../../../../ui/loaded/reading";
import { PhotoLightbox } from "../../../../ui/media/PhotoLightbox";
import { space } from "../../../../ui/metrics";
import { routeOfStatus } from "../routeOfStatus";
import { CargoVehicleSelection } from "./CargoVehicleSelection";
import { goneText } from "./goneText";
import { PreviewBody } from "./PreviewBody";
import { useAcceptance } from "./useAcceptance";
import { useVehicleChoice } from "./useVehicleChoice";
import { WaybillTerms } from "./WaybillTerms";

/** A task that the performer may take. One that is theirs already leads on to its own screen. */
export function PerformerTaskDetailScreen() {
  const { taskId } = useParams("PerformerTaskDetail");
  const navigation = useStack<PerformerStackParams>();
  const goBack = useGoBack();
  const detail = useTaskAsPerformer(taskId);
  const replaceSelf = useReplaceSelf<PerformerStackParams>();

  const status = detail.data?.role === "performer-accepted" ? detail.data.task.status : undefined;
  /** Also for a performer who didn't wait for the answer: the task is theirs now. */
  const openAccepted = () => {
    const isReplaced = replaceSelf("PerformerAccepted", { taskId });
    if (!isReplaced) navigation.navigate("PerformerAccepted", { taskId });
  };
  const openTask = useEffectEvent((at: TaskStatus) => replaceSelf(routeOfStatus(at), { taskId }));
  useEffect(() => {
    if (status) openTask(status);
  }, [status]);

  const gone = goneText(detail.error);
  useDropFromFeed(gone !== undefined);

  const held = heldData(detail);
  const isRetrying = detail.isError && !gone && detail.isFetching;
  if (status || (!held && (detail.isPending || isRetrying))) {
    return <LoadingIndicator fullScreen />;
  }
  if (!held) {
    return (
      <InnerScreen title={task_detail.title}>
        <LoadFailed
          text={gone ?? task_detail.load_error}
          {...(gone === undefined
            ? { onRetry: () => void detail.refetch() }
            : { onRetry: goBack, retryLabel: task_detail.error_back_to_feed })}
        />
      </InnerScreen>
    );
  }
  return (
    <InnerScreen title={task_detail.title}>
      <NotRefreshed query={detail} />
      {held.role === "performer-preview" ? (
        <Preview task={held.task} onAccepted={openAccepted} />
      ) : (
        <EmptyList text={task_detail.accept_unavailable} />
      )}
    </InnerScreen>
  );
}

function useDropFromFeed(isGone: boolean): void {
  const cache = useQueryClient();
  useEffect(() => {
    if (isGone) refresh(cache, [taskFeedRoot]);
  }, [cache, isGone]);
}

type PreviewProps = { task: TaskPerformerPreview; onAccepted: () => void };

function Preview({ task, onAccepted }: PreviewProps) {
  const { id: taskId, category, subcategoryId } = task;
  const [photo, setPhoto] = useState<string | null>(null);
  const isStoreDemo = useStoreDemo();
  const isTransport = useCategoryRequiresIp(category, subcategoryId);
  const needsVehicle = category === "CARGO" && !subcategoryId;
  const choice = useVehicleChoice(taskId, needsVehicle);
  const acceptance = useAcceptance(taskId, onAccepted);
  const hint = isStoreDemo
    ? common.store_demo_accept_disabled
    : needsVehicle
      ? choice.missing
      : undefined;
  const label = isTransport ? task_route.waybill_accept_btn : task_detail.accept_btn;
  return (
    <>
      <ScreenScroll
        bar={
          <>
            <View style={styles.net}>
              <Text variant="label" color="textSecondary" maxFontSizeMultiplier={1.4}>
                {task_detail.net_label}
              </Text>
              <Text variant="heading" color="payoutText" maxFontSizeMultiplier={1.4}>
                {formatAboutPrice(task.performerNetKop)}
              </Text>
            </View>
            {acceptance.error && (
              <Text color="danger" role="alert" testID="perf-task-detail-error">
                {acceptance.error}
              </Text>
            )}
            {hint && (
              <Text variant="label" color="textSecondary">
                {hint}
              </Text>
            )}
            <Button
              label={acceptance.isRunning ? task_detail.accepting : label}
              loading={acceptance.isRunning}
              disabled={hint !== undefined}
              onPress={() => acceptance.ask(choice.fields ?? {})}
              testID="perf-task-detail-accept"
            />
          </>
        }
      >
        <PreviewBody task={task} onPhotoPress={setPhoto} />
        {needsVehicle && <CargoVehicleSelection choice={choice} />}
        {isTransport && (
          <WaybillTerms
            key={JSON.stringify(choice.selected)}
            taskId={taskId}
            vehicle={choice.selected}
            needsVehicle={needsVehicle}
          />
        )}
      </ScreenScroll>
      <PhotoLightbox
        uri={photo}
        onClose={() => setPhoto(null)}
        testID="perf-task-detail-lightbox-close"
      />
    </>
  );
}

const styles = StyleSheet.create({
  net: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    columnGap: space.row,
  },
});

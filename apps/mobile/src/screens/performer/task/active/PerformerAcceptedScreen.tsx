/*
 * Shows a task between its acceptance and the start of work. The outer component loads the task,
 * polls it and moves on when the status changes; the inner one is mounted only with a task and
 * holds the hooks that need it. From the task it derives whether this is a transport, whether
 * arrival is open and whether a selfie is due, and these decide which parts appear and where. The
 * location switch, the give-up state and the opened photo are each held here once and passed down
 * to the parts that use them.
 */
import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { useState } from "react";
import { useCategoryRequiresIp } from "#/api/categories";
import { POLL_MS } from "#/api/freshness";
import { accepted } from "#/i18n/ru/mode/performer/accepted";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { ChatButton } from "#/screens/shared/task/ChatButton";
import { LocatingHint } from "#/screens/shared/task/LocatingHint";
import { PriceOfferCard } from "#/screens/shared/task/PriceOfferCard";
import { ProposePriceCard } from "#/screens/shared/task/ProposePriceCard";
import { TaskSupportRow } from "#/screens/shared/task/TaskSupportButton";
import { useAuthStore } from "#/session/session";
import { Button } from "#/ui/kit/Button";
import { Rows } from "#/ui/kit/Row";
import { Text } from "#/ui/kit/Text";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { useNow } from "#/ui/useNow";
import { BriefPhotosCard } from "../../cards/BriefPhotosCard";
import { Chrome } from "../../cards/Chrome";
import { DistanceCountdownCard } from "../../cards/DistanceCountdownCard";
import { PerformerTaskSummary } from "../../cards/PerformerTaskSummary";
import { PinnedCustomer } from "../stage/PinnedCustomer";
import { ENDED, type Moves, useMoveOn, usePerformerTask } from "../stage/usePerformerTask";
import { WithoutTask } from "../stage/WithoutTask";
import { arrivalOpensAt } from "./arrivalWindow";
import { GiveUpRow, GiveUpSheet, useGiveUp } from "./GiveUp";
import { useTaskGpsTrail } from "./gpsTrail";
import { isSelfieDemanded, SelfieCheckBlock } from "./SelfieCheckBlock";
import { SharingCard } from "./SharingCard";
import { useArrival } from "./useArrival";
import { useLocationSharing } from "./useLocationSharing";
import { useSharingSwitch } from "./useSharingSwitch";
import { WayToTask } from "./WayToTask";

/**
 * Where to go when the task turns out to have another status. "accepted" isn't added here, since
 * that is the status this screen is for. The entries below the spread win over equal keys in
 * ENDED.
 */
const MOVES: Moves = {
  ...ENDED,
  in_progress: "PerformerInProgress",
  pending_review: "PerformerComplete",
  confirming: "PerformerComplete",
  completed: "PerformerComplete",
  disputed: "PerformerDisputeRespond",
};

/** A task that the performer has taken and not begun: the way there, and "I'm there". */
export function PerformerAcceptedScreen() {
  const navigation = useStack<PerformerStackParams>();
  const { taskId, query, task } = usePerformerTask({ refetchInterval: POLL_MS.usual });
  // Called before the early return, because hooks must run in the same order on every render;
  // until the task has loaded, the status is undefined.
  useMoveOn(taskId, task?.status, MOVES);

  // A separate component lets its hooks take a task that is surely there, instead of each of them
  // coping with undefined.
  if (task) return <AcceptedTask task={task} />;
  const onBack = () => navigation.popToTop();
  return <WithoutTask taskId={taskId} query={query} title={accepted.title} onBack={onBack} />;
}

function AcceptedTask({ task }: { task: TaskPerformerAcceptedView }) {
  const { id: taskId, category, subcategoryId } = task;
  const navigation = useStack<PerformerStackParams>();
  // A transport has its arrival buttons at the stops, so this flag removes the main button and the
  // card with the way, and hands the opening time to the summary instead.
  const isTransport = useCategoryRequiresIp(category, subcategoryId);
  // A poll may bring a later status while this component is still mounted. Both location hooks
  // below then get false at once, without waiting for the change of screen.
  const isWaiting = task.status === "accepted";
  // One switch state serves both the sharing hook and the card at the bottom of the page, so what
  // the card shows is what is in force.
  const sharing = useSharingSwitch();
  useLocationSharing(isWaiting && sharing.isOn, "approach");
  // Without a signed-in user the consent counts as not given. It is a different permission from
  // the sharing switch above: either may be on without the other.
  const hasGeoConsent = useAuthStore(({ user }) => user?.geoIntegrityConsent ?? false);
  useTaskGpsTrail(taskId, hasGeoConsent && isWaiting);

  const opensAt = arrivalOpensAt(task);
  // The opening moment itself counts as open. If arrival opens at 14:00, at 13:59 the button is
  // disabled with a hint below it, and a transport's summary gets 14:00 as the opening time; from
  // 14:00 on, the button works and the summary gets null. An invalid date would compare as false
  // and keep arrival closed.
  const isOpen = useNow(30_000, opensAt.getTime()) >= opensAt.getTime();
  const arrival = useArrival(task);
  // The row and the sheet must share this one result. A second call of the hook would have its own
  // isAsking, and a tap on the row would not open the sheet.
  const givingUp = useGiveUp(taskId);
  const [photo, setPhoto] = useState<string | null>(null);
  const isSelfieFirst = isSelfieDemanded(task);
  // Built once and placed in one of two spots: at the top when a selfie is due, otherwise below
  // the sharing card. The two conditions are opposite, so it never appears twice.
  const selfie = (
    <SelfieCheckBlock
      task={task}
      texts={accepted}
      onOpen={() => navigation.navigate("IdentSelfieCheck", { taskId })}
      testPrefix="perf-accepted"
    />
  );
  return (
    <>
      <Chrome
        title={accepted.title}
        onBack={() => navigation.popToTop()}
        pinned={<PinnedCustomer task={task} />}
        bar={
          // A transport's stops have buttons of their own.
          !isTransport && (
            <>
              <Button
                label={accepted.arrive_btn}
                disabled={!isOpen}
                loading={arrival.isBusy}
                onPress={arrival.arrive}
                testID="perf-accepted-arrive"
              />
              {arrival.isLocating && <LocatingHint />}
              {!isOpen && (
                <Text variant="label" color="textSecondary" style={{ textAlign: "center" }}>
                  {accepted.arrive_disabled_hint}
                </Text>
              )}
            </>
          )
        }
      >
        {isSelfieFirst && selfie}
        <DistanceCountdownCard task={task} />
        <ChatButton
          taskId={taskId}
          label={accepted.chat_btn}
          onPress={() => navigation.navigate("ChatTask", { taskId })}
          testID="perf-accepted-chat"
        />
        <PriceOfferCard taskId={taskId} role="performer" testID="perf-accepted-price-offer" />
        {!isTransport && <WayToTask task={task} />}
        <PerformerTaskSummary
          task={task}
          routeArriveEnabled={isTransport && isOpen}
          routeArrivalOpensAt={isTransport && !isOpen ? opensAt : null}
          hasPlaceAbove={!isTransport}
        />
        <BriefPhotosCard
          keys={task.briefPhotos}
          urls={task.briefPhotosUrls}
          onPhotoPress={setPhoto}
          testIDPrefix="perf-accepted"
        />
        <ProposePriceCard
          taskId={taskId}
          role="performer"
          pricePerformerKop={task.pricePerformerKop}
          hourlyRateKop={task.hourlyRateKop ?? null}
          estimatedHours={task.estimatedHours}
          performerFeeRate={task.performerFeeRate}
          testID="perf-accepted-price-propose"
        />
        <SharingCard sharing={sharing} />
        {!isSelfieFirst && selfie}
        <Rows>
          <TaskSupportRow taskId={taskId} />
          <GiveUpRow {...givingUp} testID="perf-accepted-cancel" />
        </Rows>
      </Chrome>
      <PhotoLightbox
        uri={photo}
        onClose={() => setPhoto(null)}
        testID="perf-accepted-lightbox-close"
      />
      <GiveUpSheet {...givingUp} />
    </>
  );
}

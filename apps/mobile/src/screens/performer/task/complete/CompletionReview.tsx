import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { useEffect, useEffectEvent, useState } from "react";
import { useIsOnline } from "#/base/connectivity";
import { formatAboutPrice } from "#/i18n/money";
import { accepted } from "#/i18n/ru/mode/performer/accepted";
import { complete } from "#/i18n/ru/mode/performer/complete";
import { in_progress } from "#/i18n/ru/mode/performer/in_progress";
import { offline } from "#/i18n/ru/offline";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { ChatButton } from "#/screens/shared/task/ChatButton";
import { type OutboxItem, useOutbox } from "#/session/outbox";
import { needsUser } from "#/session/outboxOrder";
import { useAwaitsSelfie } from "#/session/useAwaitsSelfie";
import { StateHead } from "#/ui/kit/StateHead";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { BriefPhotosCard } from "../../cards/BriefPhotosCard";
import { Chrome } from "../../cards/Chrome";
import { CompletionPhotosCard } from "../../cards/CompletionPhotosCard";
import { PerformerTaskSummary } from "../../cards/PerformerTaskSummary";
import { TimingsCard } from "../../cards/TimingsCard";
import { SelfieCheckBlock } from "../active/SelfieCheckBlock";
import { selfieCheckParams } from "../selfie/checkParams";
import { PinnedCustomer } from "../stage/PinnedCustomer";
import { shownReport, useReportDraft } from "./reportDraft";

/** The report after it was handed in, while the customer's confirmation is awaited. */
export function CompletionReview({ task }: { task: TaskPerformerAcceptedView }) {
  const { id: taskId } = task;
  const navigation = useStack<PerformerStackParams>();
  const { isWaiting, isHeld, ...report } = useReport(task);
  const isOnline = useIsOnline();
  const isSelfieFirst = useAwaitsSelfie(taskId);
  const isConfirmed = task.status === "confirming";
  const [photo, setPhoto] = useState<string | null>(null);
  return (
    <>
      <Chrome
        title={complete.title}
        onBack={() => navigation.popToTop()}
        pinned={<PinnedCustomer task={task} />}
        head={isConfirmed && <Payday netKop={task.performerNetKop} />}
      >
        {!isConfirmed && (
          <InlineNotice
            tone="info"
            icon={isWaiting ? "clock" : "check-circle"}
            {...(isWaiting
              ? whyItWaits({ isSelfieFirst, isHeld, isOnline })
              : { title: complete.review_banner })}
          />
        )}
        {/* For a report written without a network, the demand for a selfie may come only later. */}
        {task.activeSelfieCheckAwaitingSubmission && (
          <SelfieCheckBlock
            task={task}
            texts={in_progress}
            onOpen={() => navigation.navigate("IdentSelfieCheck", selfieCheckParams(task))}
            testPrefix="perf-complete-review"
          />
        )}
        <CompletionPhotosCard
          {...report}
          onPhotoPress={setPhoto}
          testIDPrefix="perf-complete-review"
        />
        <PerformerTaskSummary task={task} showMap />
        <BriefPhotosCard
          keys={task.briefPhotos}
          urls={task.briefPhotosUrls}
          onPhotoPress={setPhoto}
          testIDPrefix="perf-complete-review"
        />
        <TimingsCard task={task} />
        <ChatButton
          taskId={taskId}
          label={accepted.chat_btn}
          onPress={() => navigation.navigate("ChatTask", { taskId })}
          testID="perf-complete-review-chat"
        />
      </Chrome>
      <PhotoLightbox
        uri={photo}
        onClose={() => setPhoto(null)}
        testID="perf-complete-review-lightbox-close"
      />
    </>
  );
}

/** Says why the report is still on this phone, where the customer can't see it. */
function whyItWaits(why: { isSelfieFirst: boolean; isHeld: boolean; isOnline: boolean }) {
  if (why.isSelfieFirst) return { title: "Отчёт уйдёт заказчику, как только вы сделаете селфи." };
  const title = "Отчёт пока на вашем телефоне";
  if (!why.isOnline) return { title, body: "Он уйдёт заказчику сам, как только появится сеть." };
  return {
    title,
    body: why.isHeld ? offline.outbox.held : "Заказчик увидит его сразу после отправки.",
  };
}

/** The money that the confirmed work brings. */
const Payday = ({ netKop }: { netKop: number }) => (
  <StateHead
    tone="completed"
    icon="check-circle"
    title="Заказчик подтвердил работу. Списываем с него оплату."
    figure={formatAboutPrice(netKop)}
    figureLabel={accepted.net_label}
  />
);

/** The report as the server holds it; until then, as this phone does. */
function useReport(task: TaskPerformerAcceptedView) {
  const { draft, forget } = useReportDraft(task.id);
  const waiting = useOutbox(({ items }) => items.find(isReportOn(task.id)));
  const isHeld = useOutbox(({ items }) => waiting !== undefined && needsUser(waiting, items));
  const isTold = task.completedAt !== null || task.completionPhotos.length > 0;
  const onTold = useEffectEvent(forget);
  useEffect(() => {
    if (isTold) onTold();
  }, [isTold]);

  if (isTold) {
    const { completionPhotos: keys, completionPhotosUrls: urls, completionComment } = task;
    return { isWaiting: false, isHeld, keys, urls, comment: completionComment };
  }
  const written = {
    payload: { completionPhotos: draft.photos, completionComment: draft.comment },
  };
  const report = shownReport(waiting ?? written, draft.urisByKey);
  return { isWaiting: waiting !== undefined, isHeld, ...report };
}

const isReportOn =
  (taskId: string) =>
  (item: OutboxItem): item is OutboxItem<"task.complete"> =>
    item.kind === "task.complete" && item.taskId === taskId && item.state !== "conflicted";

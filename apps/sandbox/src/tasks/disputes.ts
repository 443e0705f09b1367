/*
 * Runs a dispute from the customer's claim to its decision. The claim waits for the performer, who
 * can give in, offer a share or contest it; an offer goes back to the customer, and a contested
 * claim or a declined offer waits for a moderator. All endings go through decide, which records
 * the result, moves the task and settles the money. The dispute lives on the task's record and is
 * changed in place, and it is open as long as its resolution is null.
 */
import { randomUUID } from "node:crypto";
import type {
  DisputeResolution,
  OpenDisputeRequest,
  RespondToDisputeRequest,
  RespondToDisputeResponse,
  TaskViewDispute,
} from "@quorvel/contract";
import { Refusal } from "../http/refusal";
import { now, type Person } from "../people/person";
import type { World } from "../world";
import { payOut } from "./payouts";
import { moveTask, tell } from "./progress";
import type { Task } from "./task";

const HOUR_MS = 60 * 60_000;
export const RESPONSE_MS = 24 * HOUR_MS;
const OFFER_MS = 24 * HOUR_MS;
/**
 * Counted from the performer's answer, as the time for an offer is. If they answer on Monday at
 * 10:00, an offer stands until Tuesday at 10:00 and the moderator has until Wednesday at 10:00.
 * Declining the offer doesn't extend this.
 */
const MODERATION_MS = 48 * HOUR_MS;

const after = (iso: string, ms: number) => new Date(Date.parse(iso) + ms).toISOString();

const refuse = (message: string) => new Refusal(409, "WRONG_DISPUTE_STATE", message);

/**
 * Guards every step after the opening. A task without a dispute is refused in the same way as one
 * whose dispute is closed, because undefined isn't null either.
 */
function openDisputeOf({ record: { dispute } }: Task): TaskViewDispute {
  if (dispute?.resolution === null) return dispute;
  throw refuse("Спор уже закрыт");
}

/**
 * Open means not decided, not declined and not past its deadline. The times are compared as
 * strings, which works only while both are ISO times of the same form.
 */
const isOfferOpen = (dispute: TaskViewDispute | null) =>
  dispute?.resolution === null &&
  dispute.partialOffer !== null &&
  dispute.partialOffer.rejectedAt === null &&
  dispute.partialOffer.deadline > now();

/** The photos' addresses. Refuses photos that this person hasn't uploaded. */
function photoUrls({ objects }: World, person: Person, keys: readonly string[]) {
  // The person's id is part of the key, so a photo uploaded by somebody else is refused even
  // though it exists. An empty list passes.
  const ours = (key: string) =>
    key.startsWith(`disputes/drafts/${person.me.id}/`) && objects.get(key) !== undefined;
  if (keys.every(ours)) return keys.map((key) => objects.url(key));
  throw new Refusal(403, "PHOTO_KEY_NOT_AUTHORIZED", "Фото не найдены: загрузите их заново");
}

export function openDispute(world: World, task: Task, claim: OpenDisputeRequest): TaskViewDispute {
  const { record } = task;
  // Work under way can be disputed only when the record allows it. Finished work that waits for
  // review always can.
  const mayStop = record.status === "in_progress" && record.canAbortViaDispute;
  if (record.status !== "pending_review" && !mayStop) {
    throw refuse("Сейчас спор открыть нельзя");
  }
  // The photos are checked while this object is built, so a refusal leaves the task without a
  // dispute.
  const dispute: TaskViewDispute = {
    ...claim,
    id: randomUUID(),
    photosUrls: photoUrls(world, task.customer, claim.photos),
    openedAt: now(),
    complaintReasonCode: record.abortComplaintReasonCode,
    performerResponse: null,
    partialOffer: null,
    resolution: null,
    resolutionComment: null,
    payoutShare: null,
    resolvedAt: null,
    autoResolvedByPerformerAccept: false,
  };
  // Set before the move, so that the record already holds the dispute when the status changes.
  record.dispute = dispute;
  moveTask(world, task, "disputed");
  tell(world, task, task.performer, {
    eventCode: "dispute_opened_to_performer",
    title: "Заказчик открыл спор",
    body: "Ответьте в течение суток",
    inChat: "dispute_opened",
  });
  return dispute;
}

/** The deadline for the next step, by the performer, the customer or the moderator. */
export const disputeDeadline = (dispute: TaskViewDispute): string =>
  dispute.performerResponse === null
    ? after(dispute.openedAt, RESPONSE_MS)
    : isOfferOpen(dispute) && dispute.partialOffer
      ? dispute.partialOffer.deadline
      : after(dispute.performerResponse.respondedAt, MODERATION_MS);

/**
 * The share is a percentage and counts only for a partial resolution, where it is 50 if not given.
 */
type Decision = { resolution: DisputeResolution; payoutShare?: number; comment?: string };

/** Ends a dispute, and pays out or refunds the money accordingly. */
export function decide(world: World, task: Task, { resolution, payoutShare, comment }: Decision) {
  // Throws if the dispute is already decided, so the money can't be settled twice.
  const dispute = openDisputeOf(task);
  Object.assign(dispute, {
    resolution,
    payoutShare: resolution === "resolved_partial" ? (payoutShare ?? 50) : null,
    resolutionComment: comment ?? null,
    resolvedAt: now(),
  });
  // A partial resolution meets both this condition and the one for the payout below: it is marked
  // as refunded and also pays the performer. The two full resolutions meet one each.
  if (resolution !== "resolved_for_performer") task.record.refundedAt = now();
  // The resolution is also the name of the task's new status. The payout comes after it, when the
  // dispute already holds the share.
  moveTask(world, task, resolution);
  if (resolution !== "resolved_for_customer") payOut(world, task);
  const { title } = task.record;
  const won = resolution === "resolved_for_customer";
  tell(world, task, task.customer, {
    eventCode: won ? "dispute_resolved_customer_win" : "dispute_auto_resolved_customer",
    title: won ? "Спор решён в вашу пользу" : "Спор решён",
    body: title,
  });
  tell(world, task, task.performer, {
    eventCode: "dispute_auto_resolved_performer",
    title: "Спор решён",
    body: title,
  });
}

export function respondToClaim(
  world: World,
  task: Task,
  answer: RespondToDisputeRequest,
): RespondToDisputeResponse {
  const dispute = openDisputeOf(task);
  const { performer, customer, record } = task;
  // A performer answers once. After an offer is declined they can't make another.
  if (dispute.performerResponse || !performer) throw refuse("Вы уже ответили на этот спор");
  // Called only for its check. It comes before the answer is stored, so after a refusal the
  // performer can try again.
  photoUrls(world, performer, answer.photos);
  // One moment serves for the answer, the offer and both deadlines, so they can't drift apart.
  const respondedAt = now();
  dispute.performerResponse = { comment: answer.response || null, respondedAt };

  // An offer is recognised by its field. The other answers carry accept instead: true ends the
  // dispute at once, false sends it to the moderator.
  if ("offeredShare" in answer) {
    const deadline = after(respondedAt, OFFER_MS);
    const share = answer.offeredShare;
    dispute.partialOffer = { share, offeredAt: respondedAt, deadline, rejectedAt: null };
    tell(world, task, customer, {
      eventCode: "dispute_partial_offer",
      title: "Исполнитель предложил решение",
      body: `Он считает выполненным ${share}% работы`,
    });
    return { disputeId: dispute.id, status: "awaiting_customer_offer", offerDeadline: deadline };
  }
  if (answer.accept) {
    dispute.autoResolvedByPerformerAccept = true;
    decide(world, task, { resolution: "resolved_for_customer" });
    return { disputeId: dispute.id, status: "resolved_for_customer" };
  }
  tell(world, task, customer, {
    eventCode: "dispute_under_moderation",
    title: "Спор разбирает модератор",
    body: record.title,
  });
  const moderationSla = after(respondedAt, MODERATION_MS);
  return { disputeId: dispute.id, status: "under_moderation", moderationSla };
}

export function answerOffer(world: World, task: Task, accept: boolean) {
  const dispute = openDisputeOf(task);
  const { partialOffer } = dispute;
  // Covers a dispute without an offer as well as an offer that was declined or has run out.
  if (!partialOffer || !isOfferOpen(dispute)) throw refuse("Предложение больше не действует");
  if (accept) {
    const payoutShare = partialOffer.share;
    decide(world, task, { resolution: "resolved_partial", payoutShare });
    return { disputeId: dispute.id, status: "resolved_partial" as const, payoutShare };
  }
  // From here isOfferOpen is false, so disputeDeadline switches from the offer's deadline to the
  // moderator's.
  partialOffer.rejectedAt = now();
  tell(world, task, task.performer, {
    eventCode: "dispute_offer_declined",
    title: "Заказчик отклонил ваше предложение",
    body: "Спор разберёт поддержка",
  });
  return { disputeId: dispute.id, status: "under_moderation" as const, payoutShare: null };
}

/**
 * A performer who doesn't answer in time loses. An offer without an answer counts as declined. The
 * moderator's deadline ends the dispute in the performer's favour.
 */
export function passDisputeDeadline(world: World, task: Task) {
  // A deadline that fires after the dispute was decided throws here and can't overturn the result.
  const dispute = openDisputeOf(task);
  if (dispute.performerResponse === null) {
    const comment = "Исполнитель не ответил в срок";
    return decide(world, task, { resolution: "resolved_for_customer", comment });
  }
  if (!dispute.partialOffer || !isOfferOpen(dispute)) {
    const comment = "Работа выполнена, как договаривались";
    return decide(world, task, { resolution: "resolved_for_performer", comment });
  }
  dispute.partialOffer.rejectedAt = now();
  tell(world, task, task.customer, {
    eventCode: "dispute_offer_expired",
    title: "Предложение исполнителя истекло",
    body: "Спор разберёт поддержка",
  });
}

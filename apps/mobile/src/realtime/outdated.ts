/*
 * Translates a server event into the query keys that it makes out of date, and into a signal for
 * the performer's feed where it has one. `keysOf` looks the event code up in a table of targets,
 * fills in ids from the payload and adds the notifications. Codes outside the table get a general
 * set of lists instead, so a new kind of event still refreshes something. The groups of targets at
 * the top are shared by many table entries, so a change to one of them affects every event that
 * uses it. Nothing here touches the cache: the callers pass the keys on.
 */
import type { EventCode } from "@quorvel/contract/event-codes";
import type { QueryKey } from "@tanstack/react-query";
import {
  activePayoutsKey,
  businessIdentityKey,
  businessProfileKey,
  cargoReviewKeys,
  currentPoliciesKey,
  holdPolicyKey,
  identityStatusKey,
  messagesKey,
  myCancellationsRoot,
  myLimitsKey,
  myTasksRoot,
  notificationsRoot,
  npdReceiptKey,
  payoutDetailKey,
  payoutDetailsRoot,
  payoutHistoryRoot,
  payoutStatusKey,
  performerIpStatusKey,
  performerLocationRoot,
  performersNearbyRoot,
  performerWorkModeKey,
  replacementCreditsKey,
  serviceActsKey,
  staffBindingRoot,
  staffFeedRoot,
  supportByTaskRoot,
  supportTicketKey,
  supportTicketsRoot,
  supportUnreadCountKey,
  taskDetailsRoot,
  taskFeedRoot,
  taskIncidentKey,
  taskKey,
  taskPriceOfferKey,
  taskPriceOffersRoot,
  taskQuestionsKey,
  taskQuestionsRoot,
  taskRouteKey,
  unreadCountKey,
} from "#/api/keys";
import type { FeedEvent } from "./feedEvents";
import type { UserEvent } from "./userEventsSocket";

/**
 * These are the payload fields that a target may name. An id under any other field name isn't
 * looked at.
 */
type IdName = "taskId" | "payoutId" | "ticketId";
/** A fixed key, or one that is built from an id in the event's payload. */
type Target = QueryKey | { of: IdName; key: (id: string) => QueryKey };

/**
 * Keeps the key's builder instead of a key, because the table is built once, when the module
 * loads, and the id is known only when an event arrives.
 */
const ofTask = (key: (taskId: string) => QueryKey): Target => ({ of: "taskId", key });

const task = ofTask(taskKey);
/**
 * An event without a usable `taskId` still refreshes the lists: the first target then yields
 * nothing and the second is fixed.
 */
const taskAndLists = [task, myTasksRoot];
/** The customer may have been given a credit for another task. */
const fellThrough = [...taskAndLists, replacementCreditsKey];
/**
 * Both question events use this single target. With no `taskId` in the payload only the
 * notifications are refreshed.
 */
const questions = [ofTask(taskQuestionsKey)];
/**
 * An offer event also covers the task and the lists. For taskId "7" that gives the offer, the
 * task's detail and the active tasks, in this order.
 */
const priceOffer = [ofTask(taskPriceOfferKey), ...taskAndLists];
/**
 * An event may carry a task id, a payout id, both or neither, and each target is resolved by
 * itself. With only a `taskId` the two payout targets drop out, while the active payouts, the
 * history, the hold policy, the task and the lists remain.
 */
const payout: Target[] = [
  activePayoutsKey,
  payoutHistoryRoot,
  holdPolicyKey,
  { of: "payoutId", key: payoutDetailKey },
  // The receipt is made when the money arrives.
  { of: "payoutId", key: npdReceiptKey },
  // A payout begins with the customer's confirmation, and the lists tell how it stands.
  ...taskAndLists,
];
/**
 * The identity status is refreshed even if the event names no task.
 */
const selfieCheck = [task, identityStatusKey];
/**
 * Profile and identity go together, since the events of either kind share this group. It is also
 * part of `identity` below, so a key added here is refreshed after identity checks, too.
 */
const business = [businessProfileKey, businessIdentityKey];
/** Without a passed check no money is paid out. */
const identity = [identityStatusKey, payoutStatusKey, ...business];
/**
 * None of these keys needs an id, so an event with an empty payload refreshes all of them.
 */
const workMode = [performerIpStatusKey, performerWorkModeKey, payoutStatusKey];
/**
 * Only the ticket itself depends on `ticketId`. The list, the unread count and the tickets by task
 * are refreshed without it, too.
 */
const supportTicket: Target[] = [
  { of: "ticketId", key: supportTicketKey },
  supportTicketsRoot,
  supportUnreadCountKey,
  supportByTaskRoot,
];

/** For events of which nothing more is known, such as a newer server's. */
const OUTDATED_BY_UNKNOWN: readonly Target[] = [myTasksRoot, taskFeedRoot, performersNearbyRoot];

/** What each event makes out of date, besides the notifications. */
const OUTDATED_BY: Readonly<Record<Exclude<EventCode, "staff_alert">, readonly Target[]>> = {
  task_accepted: taskAndLists,
  task_performer_arrived: taskAndLists,
  task_cargo_milestone: [task, ofTask(taskRouteKey), myTasksRoot],
  task_completed: taskAndLists,
  task_expired: taskAndLists,
  task_expired_with_credit: fellThrough,
  task_cancelled: taskAndLists,
  task_cancelled_early: taskAndLists,
  task_cancelled_late: fellThrough,
  task_no_show: fellThrough,
  task_performer_replaced: taskAndLists,
  task_performer_failed_check: taskAndLists,
  task_search_30m: taskAndLists,
  task_search_60m: taskAndLists,
  task_search_final: taskAndLists,
  performer_arrived: taskAndLists,
  performer_location_changed: [task, performerLocationRoot],
  review_received: taskAndLists,
  task_stuck_auto_disputed: [task, ...OUTDATED_BY_UNKNOWN],
  task_taking_longer: [task, ...OUTDATED_BY_UNKNOWN],
  task_finish_reminder: [task, ...OUTDATED_BY_UNKNOWN],
  task_incident: [ofTask(taskIncidentKey)],
  task_cancellation_recorded: [myCancellationsRoot],
  chat_message: [ofTask(messagesKey), ofTask(unreadCountKey)],
  chat_rules_notice: [],

  task_question_asked: questions,
  task_question_answered: questions,
  task_price_offer_received: priceOffer,
  task_price_offer_accepted: priceOffer,
  task_price_offer_declined: priceOffer,
  task_price_offer_expired: priceOffer,
  task_price_payment_required: priceOffer,

  task_new_nearby: [task],
  task_cancelled_by_customer: taskAndLists,
  task_accepted_by_other: taskAndLists,
  task_expired_from_feed: taskAndLists,

  dispute_opened: taskAndLists,
  dispute_opened_to_performer: taskAndLists,
  dispute_resolved_customer_win: taskAndLists,
  dispute_under_moderation: taskAndLists,
  dispute_auto_resolved_customer: taskAndLists,
  dispute_auto_resolved_performer: taskAndLists,
  dispute_partial_offer: taskAndLists,
  dispute_offer_declined: taskAndLists,
  dispute_offer_expired: taskAndLists,

  task_payout_received: payout,
  task_payout_initiated: payout,
  task_payout_under_review: payout,
  payout_hold: payout,
  payout_delayed: payout,
  payout_chargeback_suspended: payout,
  payout_chargeback_resolved: payout,
  npd_receipt_unavailable: payout,
  npd_receipt_formed: payout,
  npd_receipt_self_reminder: payout,
  npd_income_limit_warning: [activePayoutsKey, myLimitsKey()],
  replacement_credit_expiring: [replacementCreditsKey],
  replacement_credit_expired: [replacementCreditsKey],
  replacement_credit_support: [replacementCreditsKey],
  replacement_used: [replacementCreditsKey],

  selfie_check_requested: selfieCheck,
  selfie_check_passed: selfieCheck,
  selfie_check_failed: selfieCheck,
  selfie_check_retake_required: selfieCheck,
  identity_verification_approved: identity,
  identity_verification_rejected: identity,
  identity_reverification_required: identity,
  pdn_consent_renewal_required: identity,

  business_identity_approved: business,
  business_identity_rejected: business,
  business_profile_suspended: business,
  business_profile_resumed: business,
  business_profile_updated: business,
  business_profile_disconnected: business,
  business_profile_approved: business,
  business_profile_rejected: business,
  service_act_signed: [serviceActsKey],
  service_act_signature_required: [serviceActsKey],
  service_act_accepted: [serviceActsKey],
  service_act_contested: [serviceActsKey],

  performer_vat_reset: workMode,
  ip_status_lapsed: workMode,
  performer_document_approved: cargoReviewKeys,
  performer_document_rejected: cargoReviewKeys,
  performer_document_expiring: cargoReviewKeys,
  performer_document_expired: cargoReviewKeys,
  cargo_admission_approved: cargoReviewKeys,
  cargo_admission_rejected: cargoReviewKeys,
  performer_reminder_t_minus_15: [],
  performer_reminder_t_plus_10: [],
  performer_reminder_t_plus_30: [],

  risk_zone_changed: [myTasksRoot],
  fast_cycle_flagged: [myTasksRoot],
  customer_auto_blocked: [myTasksRoot],
  pair_hours_limit_performer: [myLimitsKey()],
  pair_hours_warning_early: [myLimitsKey()],
  pair_hours_warning_final: [myLimitsKey()],

  support_admin_replied: supportTicket,
  support_ticket_status_changed: supportTicket,
  legal_document_changed: [currentPoliciesKey, ...OUTDATED_BY_UNKNOWN],
  platform_announcement: OUTDATED_BY_UNKNOWN,
};

/**
 * Codes that are missing here send no signal to the feed. The signal comes in addition to the
 * keys: "task_new_nearby" emits "new" and also makes its task's detail out of date. Typing the
 * keys as event codes makes a misspelt one a type error.
 */
const FEED_EVENTS: Readonly<Partial<Record<EventCode, FeedEvent>>> = {
  task_new_nearby: "new",
  task_cancelled_by_customer: "removed",
  task_accepted_by_other: "removed",
  task_expired_from_feed: "removed",
  pair_hours_limit_performer: "removed",
};

/** What may have changed unnoticed while the live channel was down. */
export const USER_EVENTS_RESYNC_KEYS: readonly QueryKey[] = [
  staffFeedRoot,
  staffBindingRoot,
  identityStatusKey,
  serviceActsKey,
  businessProfileKey,
  businessIdentityKey,
  ...cargoReviewKeys,
  myTasksRoot,
  taskDetailsRoot,
  notificationsRoot,
  supportUnreadCountKey,
  taskQuestionsRoot,
  taskPriceOffersRoot,
  activePayoutsKey,
  payoutHistoryRoot,
  payoutDetailsRoot,
];

/** Codes come from the server: a code like "constructor" must not find the object's own members. */
const own = <T>(table: Readonly<Record<string, T>>, code: string): T | undefined =>
  Object.hasOwn(table, code) ? table[code] : undefined;

/** What an event means for the performer's feed. */
export const feedEventOf = (eventCode: string): FeedEvent | undefined =>
  own(FEED_EVENTS, eventCode);

/**
 * Only these two fields are needed, so an opened notification, which supplies just a code and its
 * payload, can be resolved in the same way as a live event.
 */
type Named = Pick<UserEvent, "eventCode" | "payload">;

/** What is cached and out of date since the event. */
export function keysOf({ eventCode, payload }: Named): QueryKey[] {
  // Must come before the lookup. The table's type leaves this code out, so it would otherwise be
  // treated as unknown and refresh task lists. It is also the one case that doesn't refresh the
  // notifications.
  if (eventCode === "staff_alert") return [staffFeedRoot, staffBindingRoot];
  // Only a missing entry falls back to the general set. An empty list counts as an entry:
  // "chat_rules_notice" refreshes the notifications and nothing else.
  const targets = own(OUTDATED_BY, eventCode) ?? OUTDATED_BY_UNKNOWN;
  // Each target gives a list of no or one key. Flattening removes just that outer list, so a key,
  // being an array itself, stays whole.
  const named = targets.flatMap((target) => {
    // A fixed key is an array and has no property called "of", so this tells the two kinds of
    // target apart. The key is wrapped once more because `flatMap` would otherwise spread its
    // parts.
    if (!("of" in target)) return [target];
    // Payload values come from the server with no guarantee of their type, hence the check that
    // follows.
    const id = payload[target.of];
    // An id that is missing, empty or not text drops this target alone. For "task_completed" with
    // the number 7 as `taskId`, the task's detail is left out, but the active tasks and the
    // notifications are still refreshed.
    return typeof id === "string" && id !== "" ? [target.key(id)] : [];
  });
  // The notifications come last, after whatever the event touches itself, and are added even when
  // every other target has dropped out.
  return [...named, notificationsRoot];
}

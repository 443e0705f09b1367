/*
 * Turns a notification's event code and context into a link inside the application, or null when
 * there is nothing to open. A table gives a code its path patterns, either as a list or as a
 * function that builds the list from the user's mode. The patterns are tried in order, and the
 * first one whose `:name` placeholders can all be filled becomes the link. An announcement goes
 * round the table, because it carries its own link, which must pass isOwnLink. Push data enters
 * through dataToUrl and ends in the same lookup.
 */
import type { EventCode } from "@quorvel/contract/event-codes";
import type { DefaultMode } from "@quorvel/contract/me";
import { type LinkValueName, linkValue } from "#/base/linkValues";
import { INSIDE_PREFIX, isOwnLink } from "#/base/ownLinks";
import type { LinkPath } from "#/navigation/linkPaths";
import type { PushData } from "#/platform/push/fcm.types";

/**
 * Null stands for no known mode. inOwnPlace and priceOffer then use the customer's paths, but
 * identity uses the performer's.
 */
type Mode = DefaultMode | null;

/**
 * The compiler checks the part before `?` against LinkPath but accepts any text after it, so a
 * misspelt query isn't reported.
 */
type Path = LinkPath | `${LinkPath}?${string}`;
/** Paths in order of preference. The first one whose values are all known is opened. */
type Paths = Path[] | ((mode: Mode) => Path[]);

/** Where each mode's paths begin, for screens that every mode has. */
const ownPlace = { customer: "", performer: "perf/", observer: "observer/" } as const;
/** What every mode has a path for, named as for the customer. */
type InEveryMode = {
  /**
   * The union is tested as a whole, so P stays only if both its `perf/` and `observer/` forms are
   * in LinkPath. Otherwise it becomes never and drops out of the resulting union.
   */
  [P in LinkPath]: `perf/${P}` | `observer/${P}` extends LinkPath ? P : never;
}[LinkPath];
/**
 * Gives a function, so the prefix is chosen when the link is made. "legal" becomes "perf/legal"
 * for a performer and stays "legal" for a customer or null. The order of the paths is kept.
 */
const inOwnPlace =
  (...paths: (InEveryMode | `${InEveryMode}?${string}`)[]) =>
  (mode: Mode) =>
    paths.map((path): Path => `${ownPlace[mode ?? "customer"]}${path}`);

/**
 * With an empty list the loop in mapEventCodeToDeepLink has nothing to try, so the result is null.
 */
const NOTHING: Paths = [];
const supportTicket = inOwnPlace("support/tickets/:ticketId");
/**
 * Only the customer goes to the business profile. A performer, an observer and null all get the
 * identity status.
 */
const identity: Paths = (mode) => [
  mode === "customer" ? "business-profile" : "perf/identity/status",
];
const business: Paths = ["business-profile"];
/**
 * The path without placeholders can always be filled, so it must stay last: placed first, it would
 * hide the one for a particular task.
 */
const performersActs: Paths = ["perf/service-acts?taskId=:taskId", "perf/service-acts"];
/**
 * Both values are needed. If either is unknown, the whole first pattern is skipped and the profile
 * opens.
 */
const carriersPaper: Paths = ["perf/documents/:subcategoryId/:kind", "perf/profile"];
const cargoAdmission: Paths = ["perf/cargo-admission/:subcategoryId", "perf/profile"];
/**
 * There is no fallback here, so without a known taskId the notification opens nothing.
 */
const selfieCheck: Paths = ["perf/tasks/:taskId/selfie-check"];
const chat: Paths = ["chat/task/:taskId"];
const inProgress: Paths = ["tasks/:taskId/in-progress"];
const review: Paths = ["tasks/:taskId/review"];
const dispute: Paths = ["tasks/:taskId/dispute"];
const performersDispute: Paths = ["perf/tasks/:taskId/dispute"];
const openTask: Paths = ["perf/tasks/:taskId"];
const priceOffer: Paths = (mode) => [
  mode === "performer" ? "perf/tasks/:taskId/accepted" : "tasks/:taskId/accepted",
];
const payout: Paths = ["perf/payouts/:payoutId", "perf/wallet"];

/** What a notification opens. An announcement brings a link of its own. */
const OPENED_BY: Readonly<Record<Exclude<EventCode, "platform_announcement">, Paths>> = {
  task_accepted: ["tasks/:taskId/accepted"],
  task_performer_arrived: inProgress,
  task_cargo_milestone: inProgress,
  task_incident: inProgress,
  task_taking_longer: inProgress,
  task_completed: review,
  review_received: review,
  task_finish_reminder: ["perf/tasks/:taskId/in-progress"],
  task_performer_failed_check: chat,
  chat_message: chat,
  chat_rules_notice: NOTHING,

  task_new_nearby: openTask,
  task_question_asked: ["tasks/:taskId/waiting"],
  task_question_answered: openTask,
  task_price_offer_received: priceOffer,
  task_price_offer_accepted: priceOffer,
  task_price_offer_declined: priceOffer,
  task_price_offer_expired: priceOffer,
  task_price_payment_required: priceOffer,

  task_search_30m: NOTHING,
  task_search_60m: NOTHING,
  task_search_final: NOTHING,
  task_expired: NOTHING,
  task_expired_with_credit: NOTHING,
  task_expired_from_feed: NOTHING,
  task_accepted_by_other: NOTHING,
  task_performer_replaced: NOTHING,
  task_no_show: NOTHING,
  task_cancelled: NOTHING,
  task_cancelled_early: NOTHING,
  task_cancelled_late: NOTHING,
  task_cancelled_by_customer: NOTHING,
  task_cancellation_recorded: NOTHING,
  performer_arrived: NOTHING,
  performer_location_changed: NOTHING,
  performer_reminder_t_minus_15: NOTHING,
  performer_reminder_t_plus_10: NOTHING,
  performer_reminder_t_plus_30: NOTHING,

  dispute_opened: NOTHING,
  task_stuck_auto_disputed: dispute,
  dispute_under_moderation: dispute,
  dispute_resolved_customer_win: dispute,
  dispute_auto_resolved_customer: dispute,
  dispute_partial_offer: dispute,
  dispute_offer_expired: dispute,
  dispute_opened_to_performer: performersDispute,
  dispute_auto_resolved_performer: performersDispute,
  dispute_offer_declined: performersDispute,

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
  npd_income_limit_warning: NOTHING,
  replacement_credit_expiring: NOTHING,
  replacement_credit_expired: NOTHING,
  replacement_credit_support: NOTHING,
  replacement_used: NOTHING,

  selfie_check_requested: selfieCheck,
  selfie_check_retake_required: selfieCheck,
  selfie_check_passed: ["perf/tasks/:taskId/accepted"],
  selfie_check_failed: ["perf/identity/status"],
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
  service_act_signed: ["service-acts?taskId=:taskId", "service-acts"],
  service_act_signature_required: performersActs,
  service_act_accepted: performersActs,
  service_act_contested: performersActs,

  performer_vat_reset: ["perf/profile"],
  ip_status_lapsed: ["perf/ip-status"],
  performer_document_approved: carriersPaper,
  performer_document_rejected: carriersPaper,
  performer_document_expiring: carriersPaper,
  performer_document_expired: carriersPaper,
  cargo_admission_approved: cargoAdmission,
  cargo_admission_rejected: cargoAdmission,

  // An observer gets an empty list, hence no link. Null counts as the customer here and gives
  // "profile/status".
  risk_zone_changed: (mode) =>
    mode === "observer" ? [] : [mode === "performer" ? "perf/profile/status" : "profile/status"],
  fast_cycle_flagged: NOTHING,
  customer_auto_blocked: NOTHING,
  pair_hours_limit_performer: NOTHING,
  pair_hours_warning_early: NOTHING,
  pair_hours_warning_final: NOTHING,

  support_admin_replied: supportTicket,
  support_ticket_status_changed: supportTicket,
  legal_document_changed: inOwnPlace("legal/:docType?version=:version", "legal/:docType", "legal"),
  staff_alert: inOwnPlace("staff-notifications"),
};

/** A newer server's event opens nothing. "constructor" must not find the table's own members. */
const pathsOf = (eventCode: string): Paths =>
  Object.hasOwn(OPENED_BY, eventCode) ? OPENED_BY[eventCode as keyof typeof OPENED_BY] : NOTHING;

/** A notification's code and the fields of its context, whose values are checked here. */
type EventLinkInput = { eventCode: string; [field: string]: unknown };

/** The link that a notification opens, or null when it opens nothing. */
export function mapEventCodeToDeepLink(input: EventLinkInput, mode: Mode = null): string | null {
  const { eventCode, deepLink } = input;
  // This must come before the table lookup: the table has no entry for this code, so pathsOf would
  // answer NOTHING.
  if (eventCode === "platform_announcement") {
    return typeof deepLink === "string" && isOwnLink(deepLink) ? deepLink : null;
  }
  const paths = pathsOf(eventCode);
  // The mode matters only to entries that are functions; a plain list is the same for everyone.
  for (const pattern of typeof paths === "function" ? paths(mode) : paths) {
    // For a payout event without a known payoutId, the first pattern gives null and the next one
    // gives INSIDE_PREFIX + "perf/wallet".
    const path = fill(pattern, input);
    if (path !== null) return INSIDE_PREFIX + path;
  }
  return null;
}

/**
 * Replaces each `:name` with the encoded value of the input field of that name. One unknown value
 * rejects the whole pattern, so a half-filled path never gets out.
 */
function fill(pattern: string, input: EventLinkInput): string | null {
  let complete = true;
  // `\w+` stops at `/`, `?` and `=`, so "legal/:docType?version=:version" has two placeholders,
  // docType and version. The type of name is only declared: nothing checks it at run time.
  const path = pattern.replace(/:(\w+)/g, (_, name: LinkValueName) => {
    const value = linkValue(name, input[name]);
    // Once false, this stays false, even if later placeholders have values.
    complete &&= value !== undefined;
    // Encoding keeps a `/`, `?` or `&` inside a value from changing the path or the query. The
    // empty text for an unknown value is thrown away with the rest of the path.
    return encodeURIComponent(value ?? "");
  });
  return complete ? path : null;
}

/** The same for the data of a push notification. */
export const dataToUrl = (data: PushData, mode: Mode): string | null =>
  typeof data.eventCode === "string"
    ? mapEventCodeToDeepLink({ ...data, eventCode: data.eventCode }, mode)
    : null;

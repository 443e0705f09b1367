import type { EventCode } from "@quorvel/contract/event-codes";
import type { DefaultMode } from "@quorvel/contract/me";
import { type LinkValueName, linkValue } from "#/base/linkValues";
import { INSIDE_PREFIX, isOwnLink } from "#/base/ownLinks";
import type { PushData } from "#/platform/push/fcm.types";

type Mode = DefaultMode | null;

/** Paths in order of preference: the first whose values are all there is taken. */
type Paths = string[] | ((mode: Mode) => string[]);

/** Screens that each mode has under a path of its own. */
const ownPlace: Record<DefaultMode, string> = {
  customer: "",
  performer: "perf/",
  observer: "observer/",
};
const inOwnPlace =
  (...paths: string[]) =>
  (mode: Mode) =>
    paths.map((path) => ownPlace[mode ?? "customer"] + path);

/** What a notification opens. An event that isn't listed opens nothing. */
const eventPaths: { codes: EventCode[]; paths: Paths }[] = [
  { codes: ["staff_alert"], paths: inOwnPlace("staff-notifications") },
  {
    codes: ["legal_document_changed"],
    paths: inOwnPlace("legal/:docType?version=:version", "legal/:docType", "legal"),
  },
  {
    codes: ["support_admin_replied", "support_ticket_status_changed"],
    paths: inOwnPlace("support/tickets/:ticketId"),
  },
  {
    codes: [
      "identity_verification_approved",
      "identity_verification_rejected",
      "pdn_consent_renewal_required",
      "identity_reverification_required",
    ],
    paths: (mode) => [mode === "customer" ? "business-profile" : "perf/identity/status"],
  },
  {
    codes: [
      "business_identity_approved",
      "business_identity_rejected",
      "business_profile_suspended",
      "business_profile_resumed",
      "business_profile_updated",
      "business_profile_disconnected",
      "business_profile_approved",
      "business_profile_rejected",
    ],
    paths: ["business-profile"],
  },
  { codes: ["service_act_signed"], paths: ["service-acts?taskId=:taskId", "service-acts"] },
  {
    codes: ["service_act_signature_required", "service_act_accepted", "service_act_contested"],
    paths: ["perf/service-acts?taskId=:taskId", "perf/service-acts"],
  },
  { codes: ["performer_vat_reset"], paths: ["perf/profile"] },
  { codes: ["ip_status_lapsed"], paths: ["perf/ip-status"] },
  {
    codes: [
      "performer_document_approved",
      "performer_document_rejected",
      "performer_document_expiring",
      "performer_document_expired",
    ],
    paths: ["perf/documents/:subcategoryId/:kind", "perf/profile"],
  },
  {
    codes: ["cargo_admission_approved", "cargo_admission_rejected"],
    paths: ["perf/cargo-admission/:subcategoryId", "perf/profile"],
  },
  {
    codes: ["selfie_check_requested", "selfie_check_retake_required"],
    paths: ["perf/tasks/:taskId/selfie-check"],
  },
  { codes: ["selfie_check_passed"], paths: ["perf/tasks/:taskId/accepted"] },
  { codes: ["selfie_check_failed"], paths: ["perf/identity/status"] },
  { codes: ["task_performer_failed_check", "chat_message"], paths: ["chat/task/:taskId"] },
  { codes: ["task_accepted"], paths: ["tasks/:taskId/accepted"] },
  {
    codes: [
      "task_performer_arrived",
      "task_cargo_milestone",
      "task_incident",
      "task_taking_longer",
    ],
    paths: ["tasks/:taskId/in-progress"],
  },
  { codes: ["task_completed", "review_received"], paths: ["tasks/:taskId/review"] },
  { codes: ["task_finish_reminder"], paths: ["perf/tasks/:taskId/in-progress"] },
  {
    codes: [
      "task_stuck_auto_disputed",
      "dispute_under_moderation",
      "dispute_resolved_customer_win",
      "dispute_auto_resolved_customer",
      "dispute_partial_offer",
      "dispute_offer_expired",
    ],
    paths: ["tasks/:taskId/dispute"],
  },
  {
    codes: [
      "dispute_opened_to_performer",
      "dispute_auto_resolved_performer",
      "dispute_offer_declined",
    ],
    paths: ["perf/tasks/:taskId/dispute"],
  },
  { codes: ["task_question_asked"], paths: ["tasks/:taskId/waiting"] },
  { codes: ["task_question_answered", "task_new_nearby"], paths: ["perf/tasks/:taskId"] },
  {
    codes: [
      "task_price_offer_accepted",
      "task_price_offer_declined",
      "task_price_offer_expired",
      "task_price_offer_received",
      "task_price_payment_required",
    ],
    paths: (mode) => [
      mode === "performer" ? "perf/tasks/:taskId/accepted" : "tasks/:taskId/accepted",
    ],
  },
  {
    codes: [
      "task_payout_received",
      "task_payout_initiated",
      "task_payout_under_review",
      "payout_chargeback_suspended",
      "payout_chargeback_resolved",
      "payout_hold",
      "payout_delayed",
      "npd_receipt_unavailable",
      "npd_receipt_formed",
      "npd_receipt_self_reminder",
    ],
    paths: ["perf/payouts/:payoutId", "perf/wallet"],
  },
  {
    codes: ["risk_zone_changed"],
    paths: (mode) =>
      mode === "observer" ? [] : [mode === "performer" ? "perf/profile/status" : "profile/status"],
  },
];

/** A notification's code with whatever its context holds; values are checked here. */
type EventLinkInput = { eventCode: string; [field: string]: unknown };

/** The link to what a notification is about, or null when there is nothing to open. */
export function mapEventCodeToDeepLink(input: EventLinkInput, mode: Mode = null): string | null {
  const { eventCode, deepLink } = input;
  if (eventCode === "platform_announcement") {
    return typeof deepLink === "string" && isOwnLink(deepLink) ? deepLink : null;
  }
  const paths =
    eventPaths.find(({ codes }) => codes.some((code) => code === eventCode))?.paths ?? [];
  for (const pattern of typeof paths === "function" ? paths(mode) : paths) {
    const path = fill(pattern, input);
    if (path !== null) return INSIDE_PREFIX + path;
  }
  return null;
}

function fill(pattern: string, input: EventLinkInput): string | null {
  let complete = true;
  const path = pattern.replace(/:(\w+)/g, (_, name: LinkValueName) => {
    const value = linkValue(name, input[name]);
    complete &&= value !== undefined;
    return encodeURIComponent(value ?? "");
  });
  return complete ? path : null;
}

/** The same for the data of a push notification. */
export const dataToUrl = (data: PushData, mode: Mode): string | null =>
  typeof data.eventCode === "string"
    ? mapEventCodeToDeepLink({ ...data, eventCode: data.eventCode }, mode)
    : null;

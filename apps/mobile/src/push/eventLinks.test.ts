import { expect, it } from "vitest";
import { resolveDeepLink } from "#/navigation/resolveDeepLink";
import { dataToUrl, mapEventCodeToDeepLink } from "./eventLinks";

const ID = "0B0D5E0A-1111-4222-8333-444455556666";
const ids = { taskId: ID, payoutId: ID, ticketId: ID };
const cargo = { subcategoryId: "CARGO_KMU", kind: "osago" };
const policy = { docType: "pdn_policy" };
const modes = ["customer", "performer", "observer"] as const;

/** One path for all modes, or one each in the order of `modes`. */
const cases: [eventCode: string, context: object, ...paths: (string | null)[]][] = [
  ["task_accepted", ids, `tasks/${ID}/accepted`],
  ["task_accepted", { taskId: "7" }, null],
  ["task_accepted", { taskId: { id: ID } }, null],
  ["chat_message", ids, `chat/task/${ID}`],
  ["selfie_check_requested", ids, `perf/tasks/${ID}/selfie-check`],
  [
    "staff_alert",
    {},
    "staff-notifications",
    "perf/staff-notifications",
    "observer/staff-notifications",
  ],
  [
    "support_admin_replied",
    ids,
    `support/tickets/${ID}`,
    `perf/support/tickets/${ID}`,
    `observer/support/tickets/${ID}`,
  ],
  [
    "task_price_offer_received",
    ids,
    `tasks/${ID}/accepted`,
    `perf/tasks/${ID}/accepted`,
    `tasks/${ID}/accepted`,
  ],
  [
    "identity_verification_rejected",
    {},
    "business-profile",
    "perf/identity/status",
    "perf/identity/status",
  ],
  ["risk_zone_changed", {}, "profile/status", "perf/profile/status", null],
  ["service_act_signed", ids, `service-acts?taskId=${ID}`],
  ["service_act_signed", {}, "service-acts"],
  ["payout_hold", ids, `perf/payouts/${ID}`],
  ["payout_hold", { payoutId: "../me" }, "perf/wallet"],
  ["performer_document_expired", cargo, "perf/documents/CARGO_KMU/osago"],
  ["performer_document_expired", { ...cargo, kind: "passport" }, "perf/profile"],
  ["cargo_admission_approved", { subcategoryId: "LOADERS" }, "perf/profile"],
  [
    "legal_document_changed",
    { ...policy, version: " 2.0 " },
    "legal/pdn_policy?version=2.0",
    "perf/legal/pdn_policy?version=2.0",
    "observer/legal/pdn_policy?version=2.0",
  ],
  [
    "legal_document_changed",
    { ...policy, version: ".." },
    "legal/pdn_policy",
    "perf/legal/pdn_policy",
    "observer/legal/pdn_policy",
  ],
  ["legal_document_changed", { docType: "x" }, "legal", "perf/legal", "observer/legal"],
  ["platform_announcement", { deepLink: "quorvel://cards/add" }, "cards/add"],
  ["platform_announcement", { deepLink: "https://example.org/quorvel://" }, null],
  ["platform_announcement", {}, null],
  ["constructor", ids, null],
];

it.each(cases)("%s with %o", (eventCode, context, ...paths) => {
  for (const [at, mode] of modes.entries()) {
    const path = paths[paths.length === 1 ? 0 : at];
    const link = mapEventCodeToDeepLink({ ...context, eventCode }, mode);
    expect(link).toBe(path === null ? null : `quorvel://${path}`);
    if (link) expect(resolveDeepLink(link, mode)).not.toBeNull();
  }
});

it("reads the data of a push, which may lack everything", () => {
  expect(dataToUrl({ eventCode: "task_accepted", taskId: ID }, null)).toBe(
    `quorvel://tasks/${ID}/accepted`,
  );
  for (const data of [{}, { eventCode: "" }, { eventCode: 7, taskId: ID }]) {
    expect(dataToUrl(data, "customer")).toBeNull();
  }
});

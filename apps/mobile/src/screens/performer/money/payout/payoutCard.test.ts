import type { ActivePayoutItem, PayoutHistoryItem } from "@quorvel/contract/payouts";
import { expect, test } from "vitest";
import {
  deriveActiveModel,
  deriveHistoryModel,
  formatRuDate,
  formatRuDateTime,
} from "./payoutCard";

const soon = "2026-03-05T11:30:00.000Z";
const past = "2026-03-04T11:30:00.000Z";
const now = Date.parse("2026-03-05T09:00:00.000Z");

const active: ActivePayoutItem = {
  payoutId: "11111111-1111-4111-8111-111111111111",
  taskId: "22222222-2222-4222-8222-222222222222",
  taskTitle: "Собрать шкаф",
  status: "pending",
  workflowState: "processing",
  holdCategory: null,
  holdMs: null,
  amountKop: 230_400,
  expectedAt: null,
  message: null,
  isHeld: false,
  createdAt: soon,
};

const held = { isHeld: true, holdCategory: "risky", expectedAt: soon } as const;

test.each([
  ["on its way", {}, "in_flight", "expected_soon"],
  ["expected at a time", { expectedAt: soon }, "in_flight", "expected_on"],
  ["held", held, "held", "held_until"],
  ["held without an end", { ...held, expectedAt: null }, "in_flight", "expected_soon"],
  ["held until a date that has passed", { ...held, expectedAt: past }, "in_flight", "expected_on"],
  ["held for a blocked performer", { ...held, holdCategory: "blocked" }, "paused", "paused"],
  ["looked into", { workflowState: "escalated" }, "paused", "paused"],
  ["cancelled while held", { ...held, status: "cancelled" }, "cancelled", "cancelled"],
] as const)("a payout %s", (_name, fields, status, sublineKey) => {
  const item = { ...active, ...fields };
  expect(deriveActiveModel(item, now)).toMatchObject({ status, sublineKey });
  // Only money that is on its way waits for the registration.
  expect(deriveActiveModel(item, now, true).status).toBe(
    status === "in_flight" ? "awaiting_smz" : status,
  );
});

test.each([
  ["completed", soon, "paid", soon],
  ["completed", null, "paid", "2026-03-01T00:00:00.000Z"],
  ["failed", null, "failed", null],
  ["cancelled", null, "cancelled", null],
] as const)("a %s payout of the history, paid at %s", (given, paidAt, status, sublineDate) => {
  const { payoutId, taskId, taskTitle, amountKop } = active;
  const item: PayoutHistoryItem = {
    ...{ payoutId, taskId, taskTitle, amountKop },
    status: given,
    createdAt: "2026-03-01T00:00:00.000Z",
    paidAt,
  };
  expect(deriveHistoryModel(item)).toMatchObject({ status, sublineDate });
});

test("a date that is missing or can't be read shows as a dash", () => {
  const at = new Date(2026, 2, 5, 14, 30).toISOString();
  expect([formatRuDate(at), formatRuDateTime(at)]).toEqual(["5 мар.", "5 мар., 14:30"]);
  expect([formatRuDate(null), formatRuDateTime("soon")]).toEqual(["—", "—"]);
});

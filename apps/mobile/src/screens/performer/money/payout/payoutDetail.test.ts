import type { PayoutDetailResponse } from "@quorvel/contract/payouts";
import { expect, test } from "vitest";
import { deriveDetailStatus, renderDetailSubline, shouldShowFailure } from "./payoutDetail";

const now = new Date(2026, 2, 5, 12, 0).getTime();
const past = new Date(2026, 2, 4, 9, 5).toISOString();
const soon = new Date(2026, 2, 6, 9, 5).toISOString();

const held = { holdCategory: "new", holdMs: 86_400_000, expectedAt: soon } as const;

test.each([
  [{ paidAt: past, status: "failed", holdCategory: "blocked" }, "paid", "Выплачено 4 мар., 09:05"],
  [{ status: "cancelled", holdCategory: "blocked" }, "cancelled", "Выплата отменена"],
  [{ ...held, status: "failed" }, "failed", "Нужно действие — откройте"],
  [{ ...held, holdCategory: "blocked" }, "paused", "Разбираемся — обычно ≤24 ч"],
  [held, "held", "Будет выплачено 6 мар."],
  [{ ...held, holdMs: 0 }, "in_flight", "Ожидается 6 мар."],
  [{ ...held, holdMs: null }, "in_flight", "Ожидается 6 мар."],
  [{ ...held, expectedAt: past }, "in_flight", "Ожидается 4 мар."],
  [{ ...held, expectedAt: null }, "in_flight", "Ожидается в течение часа"],
] as const)("%j is %s: %s", (fields, status, subline) => {
  const nothing = { paidAt: null, expectedAt: null, holdCategory: null, holdMs: null };
  const detail = { ...nothing, status: "pending", ...fields } as PayoutDetailResponse;
  expect(deriveDetailStatus(detail, now)).toBe(status);
  expect(renderDetailSubline(detail, status)).toBe(subline);
});

test("a paid payout no longer tells why it was paused, but still tells of a chargeback", () => {
  expect(shouldShowFailure("HOLD_BLOCKED", "failed")).toBe(true);
  expect(shouldShowFailure("HOLD_BLOCKED", "paid")).toBe(false);
  expect(shouldShowFailure("CHARGEBACK_AFTER_COMPLETION", "paid")).toBe(true);
});

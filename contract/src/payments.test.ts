/*
 * Pins down rules at the edges of the payment schemas: which receipt stages count as refunds,
 * which links pass, and what a card addition and an act's signature must contain.
 */
import { expect, it } from "vitest";
import { InitAddCardResponseSchema } from "./payments";
import { HttpUrlSchema, isRefundFiscalStage } from "./receipts";
import { SignServiceActSchema } from "./service-acts";

// "refunded" and "chargeback_reversal" show that a stage has to match as a whole; sharing a word
// with a refund stage is not enough.
it.each([
  ["refund", true],
  ["chargeback_refund", true],
  ["refund_prepayment", true],
  ["chargeback_reversal", false],
  ["full_settlement", false],
  ["refunded", false],
])("the receipt stage %s gives money back: %s", (stage, refund) => {
  expect(isRefundFiscalStage(stage)).toBe(refund);
});

// The scheme may be in capitals, but a link without a host fails.
it.each([
  ["https://lknpd.example/receipt/1", true],
  ["HTTP://lknpd.example", true],
  ["mailto:a@b.example", false],
  ["javascript:alert(1)", false],
  ["https://", false],
])("a receipt's link may be %s: %s", (link, passes) => {
  expect(HttpUrlSchema.safeParse(link).success).toBe(passes);
});

it("opens only a secure payment page", () => {
  const answer = (paymentUrl: string) =>
    InitAddCardResponseSchema.safeParse({
      requestKey: "11111111-1111-1111-1111-111111111111",
      paymentUrl,
    });
  expect(answer("HTTPS://pay.example/1").success).toBe(true);
  expect(answer("http://pay.example/1").error?.issues[0]?.message).toBe(
    "paymentUrl должен начинаться с https://",
  );
});

// The last case adds an empty comment, which is still refused because the key itself is unknown.
it("takes a signature with the consent, six digits and no other field", () => {
  const body = {
    challengeId: "11111111-1111-1111-1111-111111111111",
    code: "012345",
    contentHash: "a".repeat(64),
    consent: true,
  };
  // The change is spread last and overrides the valid body, so each case differs from it in one
  // field.
  const signs = (change: object) => SignServiceActSchema.safeParse({ ...body, ...change }).success;
  expect(signs({})).toBe(true);
  expect(signs({ consent: false })).toBe(false);
  expect(signs({ code: "12345" })).toBe(false);
  expect(signs({ contentHash: "a".repeat(63) })).toBe(false);
  expect(signs({ comment: "" })).toBe(false);
});

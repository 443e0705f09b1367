import { expect, test } from "vitest";
import { calculateDisputePreview } from "./dispute-money";

const price = { pricePerformerKopecks: 100_001n, commissionRate: 15 };

test("a partial outcome divides the whole price", () => {
  const half = calculateDisputePreview({
    ...price,
    resolution: "resolved_partial",
    payoutShare: 50,
  });
  expect(half).toEqual({
    performerGross: 50_000n,
    serviceFee: 2_000n,
    npdAmount: 2_000n,
    platformCommission: 7_500n,
    capturedAmount: 57_500n,
    performerNet: 48_000n,
    refundAmount: 57_501n,
    npdReceiptAmount: 50_000n,
  });
});

test("the whole price goes to one side or the other", () => {
  const won = calculateDisputePreview({ ...price, resolution: "resolved_for_performer" });
  expect(won).toMatchObject({ performerGross: 100_001n, refundAmount: 0n });
  const lost = calculateDisputePreview({ ...price, resolution: "resolved_for_customer" });
  expect(lost).toMatchObject({
    capturedAmount: 0n,
    refundAmount: 115_001n,
    npdReceiptAmount: null,
  });
});

test.each([null, 0, 100])("a partial outcome refuses the share %s", (payoutShare) => {
  const outcome = { ...price, resolution: "resolved_partial", payoutShare } as const;
  expect(() => calculateDisputePreview(outcome)).toThrow(`got ${payoutShare}`);
});

import { expect, test } from "vitest";
import { customerRefundForShareKop, performerNetForShareKop } from "./settlement";

test("the performer's net is the share less the fee, rounded down", () => {
  expect(performerNetForShareKop({ share: 50, pricePerformerKop: 100_001 })).toBe(48_000);
  expect(performerNetForShareKop({ share: 100, pricePerformerKop: 999, serviceFeePct: 10 })).toBe(
    900,
  );
});

test.each([
  [100, 0],
  [50, 57_501],
  [0, 115_001],
])("with %i%% to the performer the customer gets %i kopecks back", (share, refund) => {
  const price = { pricePerformerKop: 100_001, commissionRate: 15 };
  expect(customerRefundForShareKop({ share, ...price })).toBe(refund);
});

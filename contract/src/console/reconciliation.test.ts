import { expect, it } from "vitest";
import { reconContourOf } from "./reconciliation";

it.each([
  ["moneta_amount_mismatch", "moneta"],
  ["settlement_unmatched", "account"],
  ["fiscal_missing", "fiscal"],
  ["tkassa_hold_lost", "tkassa"],
  ["refund_completed_without_payment_ref", "tkassa"],
  ["refund_completed_without_payment_refs", "other"],
  ["tapi_timeout", "tapi"],
  ["payout_completed_without", "tapi"],
  ["tkassa", "other"],
  ["Moneta_amount_mismatch", "other"],
])("places the kind %s in the contour %s", (kind, contour) => {
  expect(reconContourOf(kind)).toBe(contour);
});

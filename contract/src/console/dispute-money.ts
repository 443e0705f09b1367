import type { DisputeResolution } from "../shared";

/** Money in whole kopecks; rates in whole percents. */
type DisputeOutcome = {
  resolution: DisputeResolution;
  /** The performer's part, 1 to 99 percent; only a partial outcome has one. */
  payoutShare?: number | null;
  pricePerformerKopecks: bigint;
  commissionRate: number;
  serviceFeePct?: number;
  npdPct?: number;
};

/** How much each side gets from a dispute's outcome. Divisions round down, as for payments. */
export function calculateDisputePreview(outcome: DisputeOutcome) {
  const { pricePerformerKopecks: price, commissionRate, serviceFeePct = 4, npdPct = 4 } = outcome;
  const performerGross = part(price, performerShare(outcome));
  const serviceFee = part(performerGross, serviceFeePct);
  const platformCommission = part(performerGross, commissionRate);
  const capturedAmount = performerGross + platformCommission;
  return {
    performerGross,
    serviceFee,
    npdAmount: part(performerGross, npdPct),
    platformCommission,
    capturedAmount,
    performerNet: performerGross - serviceFee,
    refundAmount: price + part(price, commissionRate) - capturedAmount,
    npdReceiptAmount: outcome.resolution === "resolved_for_customer" ? null : performerGross,
  };
}

const part = (amount: bigint, percent: number): bigint => (amount * BigInt(percent)) / 100n;

function performerShare({ resolution, payoutShare }: DisputeOutcome): number {
  if (resolution === "resolved_for_performer") return 100;
  if (resolution === "resolved_for_customer") return 0;
  if (payoutShare && payoutShare >= 1 && payoutShare <= 99) return payoutShare;
  throw new Error(
    `calculateDisputePreview: payoutShare must be 1..99 for resolved_partial, got ${payoutShare}`,
  );
}

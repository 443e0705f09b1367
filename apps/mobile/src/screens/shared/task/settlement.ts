/*
 * The money of a partial settlement and of a price offer, in whole kopecks. `share` and the rates are
 * whole percents; what doesn't divide evenly is dropped, as the server does.
 */

const part = (amount: number, percent: number): number => Math.floor((amount * percent) / 100);

type PerformerShare = { share: number; pricePerformerKop: number; serviceFeePct?: number | null };

/** What the performer gets after the marketplace's fee. */
export function performerNetForShareKop(settlement: PerformerShare): number {
  const gross = part(settlement.pricePerformerKop, settlement.share);
  return gross - part(gross, settlement.serviceFeePct ?? 4);
}

type CustomerShare = { share: number; pricePerformerKop: number; commissionRate: number };

/** What goes back to the customer: everything paid, less the performer's share and its commission. */
export function customerRefundForShareKop(settlement: CustomerShare): number {
  const { share, pricePerformerKop: price, commissionRate } = settlement;
  const gross = part(price, share);
  return price + part(price, commissionRate) - (gross + part(gross, commissionRate));
}

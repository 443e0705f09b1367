/** The customer pays the commission on top of the price. The payout is the price less the fee. */
const COMMISSION_PERCENT = 15;
export const SERVICE_FEE_PERCENT = 4;

/** A share of an amount in whole kopecks; the marketplace always rounds down. */
export const percentOf = (kop: number, percent: number) => Math.floor((kop * percent) / 100);

export const netOf = (priceKop: number) => priceKop - percentOf(priceKop, SERVICE_FEE_PERCENT);

/** A task's amounts, calculated from its price. */
export function pricesOf(pricePerformerKop: number, commissionRate = COMMISSION_PERCENT) {
  const priceCommissionKop = percentOf(pricePerformerKop, commissionRate);
  const priceTotalKop = pricePerformerKop + priceCommissionKop;
  return { commissionRate, pricePerformerKop, priceCommissionKop, priceTotalKop };
}

export const rubles = (kop: number) => `${(kop / 100).toLocaleString("ru-RU")} ₽`;

import type { ProposeTaskPriceRequest } from "@quorvel/contract/price-offers";

/** What a task costs now, as its parties agreed. Without rate and hours the price is fixed. */
export type Terms = {
  pricePerformerKop: number;
  hourlyRateKop: number | null;
  estimatedHours: number | null;
};

/** The text in the fields of the form. */
export type ProposalFields = { price: string; rate: string; hours: string };

export const isHourly = ({ hourlyRateKop, estimatedHours }: Terms): boolean =>
  hourlyRateKop !== null && estimatedHours !== null;

const rubles = (kopecks: number): string => String(Math.round(kopecks / 100));

export const fieldsOf = ({
  pricePerformerKop,
  hourlyRateKop,
  estimatedHours,
}: Terms): ProposalFields => ({
  price: rubles(pricePerformerKop),
  rate: hourlyRateKop === null ? "" : rubles(hourlyRateKop),
  hours: estimatedHours === null ? "" : String(estimatedHours),
});

/** Without its spaces, since a pasted "1 500" would otherwise be read as 1. */
const whole = (text: string): number => Number.parseInt(text.replace(/\s/g, ""), 10);

/** The proposal as it would be sent; null while something is missing or out of bounds. */
export function readProposal(
  { price, rate, hours }: ProposalFields,
  hourly: boolean,
): ProposeTaskPriceRequest | null {
  if (!hourly) {
    const pricePerformer = whole(price);
    return pricePerformer > 0 ? { pricePerformer } : null;
  }
  const hourlyRate = whole(rate);
  const estimatedHours = whole(hours);
  if (!(hourlyRate > 0 && estimatedHours >= 1 && estimatedHours <= 12)) return null;
  return { pricePerformer: hourlyRate * estimatedHours, hourlyRate, estimatedHours };
}

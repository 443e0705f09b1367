import type { CustCreateDraft } from "./draft";
import type { TaskKind } from "./taskKind";

export const MIN_PRICE_RUB = 100;

/** Zero for an empty field, NaN for a text that isn't an amount. */
function amount(text: string): number {
  const typed = text.replace(/\s/g, "").replace(",", ".");
  return /^(\d+(\.\d+)?)?$/.test(typed) ? Number(typed) : Number.NaN;
}

export type Price = {
  hours: number;
  rate: number;
  /** What the performer gets for the whole task. */
  price: number;
  /** What the category's limits apply to: the rate or the price. */
  bounded: number;
  belowFloor: boolean;
  aboveCeiling: boolean;
};

type Typed = Pick<CustCreateDraft, "estimatedHours" | "hourlyRate" | "pricePerformer">;

/** In rubles. */
export function readPrice(draft: Typed, { hourly, floorKop, ceilingKop }: TaskKind): Price {
  const hours = amount(draft.estimatedHours);
  const rate = amount(draft.hourlyRate);
  const countable = rate > 0 && hours > 0 && Number.isInteger(hours);
  const total = countable ? rate * hours : Number.NaN;
  const price = hourly ? total : amount(draft.pricePerformer);
  const bounded = hourly ? rate : price;
  const kopecks = Math.round(bounded * 100);
  return {
    hours,
    rate,
    price,
    bounded,
    belowFloor: floorKop !== null && kopecks < floorKop,
    aboveCeiling: ceilingKop !== null && kopecks > ceilingKop,
  };
}

/** The durations offered. With an hourly rate they are whole hours. */
export const durations = (hourly: boolean): readonly number[] =>
  hourly ? ALL_DURATIONS.filter(Number.isInteger) : ALL_DURATIONS;

const ALL_DURATIONS = [0.5, 1, 1.5, 2, 3, 4, 5, 6, 8, 10, 12];

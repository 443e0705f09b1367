import { useShallow } from "zustand/react/shallow";
import { usePricingPreview } from "#/api/pricing";
import { useCustCreateDraft } from "./draft";
import { MIN_PRICE_RUB, readPrice } from "./price";
import type { TaskKind } from "./taskKind";
import { useRestedText } from "./useRestedText";

type PricePreview = {
  /** In kopecks; absent while the server counts. */
  commission: number | undefined;
  total: number | undefined;
  withCredit: boolean;
  /** The customer's own discount, in percent. */
  discount: number | undefined;
};

const STANDARD_COMMISSION = 15;

/** What the customer will pay; undefined while no valid price is typed. */
export function usePricePreview(kind: TaskKind, city: string): PricePreview | undefined {
  const typed = useCustCreateDraft(
    useShallow(({ estimatedHours, hourlyRate, pricePerformer }) => ({
      estimatedHours,
      hourlyRate,
      pricePerformer,
    })),
  );
  const category = useCustCreateDraft((draft) => draft.category);
  const subcategoryId = useCustCreateDraft((draft) => draft.subcategoryId);
  const withCredit = useCustCreateDraft((draft) => draft.useCredit);

  const price = Math.round(readPrice(typed, kind).price);
  const rested = Number(useRestedText(String(price)));
  const countable = category !== "" && price >= MIN_PRICE_RUB;
  const asked = countable && rested === price && !withCredit;
  const { data, isFetching } = usePricingPreview(
    asked ? { category, subcategoryId, pricePerformer: price, city } : null,
  );

  if (!countable) return undefined;
  if (withCredit) return { commission: 0, total: price * 100, withCredit, discount: undefined };
  const answer = asked && !isFetching ? data : undefined;
  return {
    commission: answer?.priceCommissionKop,
    total: answer?.priceTotalKop,
    withCredit,
    discount: answer?.hasUserDiscount
      ? STANDARD_COMMISSION - Math.round(answer.commissionRateBps / 100)
      : undefined,
  };
}

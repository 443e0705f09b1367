import type {
  TaskPriceOfferOutcome,
  TaskPriceOfferResponse,
  TaskPriceOfferView,
} from "@quorvel/contract/price-offers";
import { fill } from "#/i18n/fill";
import { lowerFirst, upperFirst } from "#/i18n/letterCase";
import { formatPrice } from "#/i18n/money";
import { shared } from "#/i18n/ru/mode/shared";
import { formatScheduledHuman } from "#/i18n/schedule";

export const texts = shared.price_offer;
export type Side = "customer" | "performer";

/** Whether the user's own offer still waits for the other side's answer. */
export const isOwnOfferOpen = ({ proposedByMe, status }: TaskPriceOfferView): boolean =>
  proposedByMe && status !== "awaiting_payment";

/** "завтра до 12:00", "пт, 5 мая до 12:00" */
export const deadlineText = (deadline: string, now?: Date): string =>
  lowerFirst(formatScheduledHuman(new Date(deadline), now)).replace(
    /(?:, | • )(?=\d\d:\d\d$)/,
    " до ",
  );

/**
 * Why no other price can be proposed: how the last offer ended, or else the rule that forbids it.
 * Undefined when neither has a text.
 */
export function refusalOf(role: Side, state: TaskPriceOfferResponse) {
  const outcome = outcomeText(role, state.lastOutcome);
  if (outcome && state.lastOutcome) return { text: outcome, outcome: state.lastOutcome };
  const text = ruleText(state);
  return text ? { text } : undefined;
}

/** Undefined for an accepted offer when the server doesn't tell the former price. */
function outcomeText(
  role: Side,
  outcome: TaskPriceOfferOutcome | null | undefined,
): string | undefined {
  if (!outcome) return undefined;
  const { status, proposedByMe: mine, pricePerformerKop, previousPricePerformerKop } = outcome;
  if (status === "accepted" && previousPricePerformerKop === null) return undefined;
  const line = {
    accepted: mine ? texts.outcome_accepted_mine : texts.outcome_accepted_theirs,
    declined: mine ? texts.outcome_declined_mine : texts.outcome_declined_theirs,
    expired: mine ? texts.outcome_expired_mine : texts.outcome_expired_theirs,
  }[status];
  const isCustomer = role === "customer";
  return upperFirst(
    fill(line, {
      amount: formatPrice(pricePerformerKop),
      other: isCustomer ? texts.other_side_performer : texts.other_side_customer,
      otherGen: isCustomer ? texts.other_side_performer_gen : texts.other_side_customer_gen,
    }),
  );
}

function ruleText({
  cannotProposeReason,
  minLeadMinutes,
}: TaskPriceOfferResponse): string | undefined {
  switch (cannotProposeReason) {
    case "too_close_to_start":
      return minLeadMinutes === undefined
        ? texts.too_close_to_start
        : fill(texts.too_close_to_start_n, { n: minLeadMinutes });
    case "price_already_changed":
      return texts.already_changed;
    case "already_proposed":
      return texts.already_proposed;
    default:
      return undefined;
  }
}

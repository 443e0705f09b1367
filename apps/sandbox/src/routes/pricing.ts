import { PricingPreviewRequestSchema, PricingPreviewResponseSchema } from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { pricesOf, SERVICE_FEE_PERCENT } from "../money";
import { creditFor } from "../tasks/credits";

export const pricingRoutes = () => [
  endpoint({
    method: "POST",
    path: "/pricing/preview",
    body: PricingPreviewRequestSchema,
    answer: PricingPreviewResponseSchema,
  }).handle(({ person, body }) => {
    const credit = creditFor(person, body);
    const { commissionRate, ...prices } = pricesOf(
      body.pricePerformer * 100,
      credit ? 0 : undefined,
    );
    return {
      ...prices,
      commissionRateBps: commissionRate * 100,
      performerFeeRateBps: SERVICE_FEE_PERCENT * 100,
      hasUserDiscount: false,
      applicableUserRule: null,
      replacementCreditApplied: credit !== null,
    };
  }),
];

import { z } from "zod";
import { dateTime, kopecks, text, uuid } from "./common";

/** What the marketplace would earn on a task: the customer's commission and the performer's fee. */

export const PricingCategoryCodeSchema = text({ min: 1, max: 40 });
export type PricingCategoryCode = z.infer<typeof PricingCategoryCodeSchema>;

/** A rate in basis points, up to half of the price. */
export const rateBps = () => z.number().int().min(0).max(5000);

export const PricingPreviewRequestSchema = z.object({
  category: PricingCategoryCodeSchema,
  subcategoryId: PricingCategoryCodeSchema.optional(),
  /** In whole rubles, as the customer types it. */
  pricePerformer: z.number().int().positive(),
  city: text({ trim: true, min: 1, max: 64 }).optional(),
  replacementCreditId: uuid().optional(),
});
export type PricingPreviewRequest = z.infer<typeof PricingPreviewRequestSchema>;

export const PricingPreviewResponseSchema = z.object({
  commissionRateBps: rateBps(),
  performerFeeRateBps: rateBps(),
  pricePerformerKop: kopecks(),
  priceCommissionKop: kopecks(),
  /** What the customer pays. */
  priceTotalKop: kopecks(),
  hasUserDiscount: z.boolean(),
  /** The personal rule behind the discount. A field that is null means: no such limit. */
  applicableUserRule: z
    .object({
      ruleId: uuid(),
      tasksLeft: z.number().int().nullable(),
      expiresAt: dateTime().nullable(),
    })
    .nullable(),
  replacementCreditApplied: z.boolean(),
});
export type PricingPreviewResponse = z.infer<typeof PricingPreviewResponseSchema>;

import { z } from "zod";
import { booleanFromText, count, dateTime, kopecks, numberFromText, text, uuid } from "../common";
import { PricingCategoryCodeSchema, rateBps } from "../pricing";

/** The rules that set the marketplace's rates, kept in the administration console. */

export const PricingScopeTypeSchema = z.enum(["default", "area", "user"]);
export type PricingScopeType = z.infer<typeof PricingScopeTypeSchema>;

/** Whose rate a rule sets: the customer's commission or the performer's fee. */
export const PricingAppliesToSchema = z.enum(["customer", "performer"]);
export type PricingAppliesTo = z.infer<typeof PricingAppliesToSchema>;

const area = () => text({ min: 1, max: 64 });
const maxUses = () => z.number().int().min(1).max(5).nullable();
const comment = () => text({ max: 500 }).nullable();

export const PricingRuleRecordSchema = z.object({
  id: uuid(),
  scopeType: PricingScopeTypeSchema,
  scopeUserId: uuid().nullable(),
  scopeArea: area().nullable(),
  /** Null: every category. */
  scopeCategory: PricingCategoryCodeSchema.nullable(),
  appliesTo: PricingAppliesToSchema,
  thresholdKop: kopecks().nullable(),
  rateHighBps: rateBps(),
  /** The second rate, which goes with the threshold. */
  rateLowBps: rateBps().nullable(),
  validFrom: dateTime(),
  validUntil: dateTime().nullable(),
  maxUses: maxUses(),
  usesCount: count(),
  priority: z.number().int(),
  isActive: z.boolean(),
  createdBy: uuid(),
  createdAt: dateTime(),
  deactivatedBy: uuid().nullable(),
  deactivatedAt: dateTime().nullable(),
  deactivationReason: text({ max: 200 }).nullable(),
  comment: comment(),
});
export type PricingRuleRecord = z.infer<typeof PricingRuleRecordSchema>;

const HOUR_MS = 3_600_000;
const DAY_MS = 24 * HOUR_MS;

/**
 * How long a time is after another one, or after now. NaN if it is missing or malformed: then the
 * rules below don't refuse it, as a malformed time has an error of its own.
 */
const msAfter = (time: string | null | undefined, start?: string) =>
  Date.parse(time ?? "") - (start === undefined ? Date.now() : Date.parse(start));

const wholePercents = () =>
  rateBps().multipleOf(100, "ставка должна быть кратно 100 (целые проценты)");

const newRule = {
  appliesTo: PricingAppliesToSchema,
  thresholdKop: z.number().int().positive().nullable(),
  rateHighBps: wholePercents(),
  rateLowBps: wholePercents().nullable(),
  scopeCategory: PricingCategoryCodeSchema.nullable().default(null),
  validFrom: dateTime().optional(),
  validUntil: dateTime().nullable().default(null),
  maxUses: maxUses().default(null),
  comment: comment().default(null),
};

/** Tasks without another rule use the default one, so it must hold from now on without an end. */
const newDefaultRule = z
  .object({ scopeType: z.literal("default"), ...newRule })
  .refine((rule) => rule.validUntil === null, {
    message: "default-правило не может иметь срок действия",
    path: ["validUntil"],
  })
  .refine((rule) => rule.maxUses === null, {
    message: "default-правило не может иметь лимит использований",
    path: ["maxUses"],
  })
  .refine((rule) => !(msAfter(rule.validFrom) > HOUR_MS), {
    message:
      "default-правило не может иметь validFrom более чем на 1 час в будущем (защита от отключения приёма заказов)",
    path: ["validFrom"],
  });

const newAreaRule = z
  .object({ scopeType: z.literal("area"), scopeArea: area(), ...newRule })
  .refine((rule) => rule.maxUses === null, {
    message: "area-правило не может иметь maxUses (только user)",
    path: ["maxUses"],
  })
  .refine((rule) => !(msAfter(rule.validUntil) <= 0), {
    message: "validUntil area-правила должен быть в будущем",
    path: ["validUntil"],
  });

const newUserRule = z
  .object({ scopeType: z.literal("user"), scopeUserId: uuid(), ...newRule })
  .refine((rule) => rule.validUntil !== null || rule.maxUses !== null, {
    message: "user-правило должно иметь либо validUntil, либо maxUses (или оба)",
    path: ["validUntil"],
  })
  .refine((rule) => !(msAfter(rule.validUntil, rule.validFrom) <= 0), {
    message: "validUntil должен быть позже validFrom",
    path: ["validUntil"],
  })
  .refine((rule) => !(msAfter(rule.validUntil, rule.validFrom) > 30 * DAY_MS), {
    message: "user-правило не может действовать более 30 дней",
    path: ["validUntil"],
  });

export const CreatePricingRuleRequestSchema = z
  .discriminatedUnion("scopeType", [newDefaultRule, newAreaRule, newUserRule])
  .refine((rule) => (rule.thresholdKop === null) === (rule.rateLowBps === null), {
    message: "thresholdKop и rateLowBps должны быть заданы вместе или оба null",
    path: ["rateLowBps"],
  });
export type CreatePricingRuleRequest = z.infer<typeof CreatePricingRuleRequestSchema>;

export const ListPricingRulesQuerySchema = z.object({
  scopeType: PricingScopeTypeSchema.optional(),
  appliesTo: PricingAppliesToSchema.optional(),
  isActive: booleanFromText().optional(),
  userId: uuid().optional(),
  area: area().optional(),
  category: PricingCategoryCodeSchema.optional(),
  limit: numberFromText(z.number().int().min(1).max(200)).default(50),
  offset: numberFromText(count()).default(0),
});
export type ListPricingRulesQuery = z.infer<typeof ListPricingRulesQuerySchema>;

export const DeactivatePricingRuleRequestSchema = z.object({ reason: text({ min: 3, max: 200 }) });
export type DeactivatePricingRuleRequest = z.infer<typeof DeactivatePricingRuleRequestSchema>;

export const PricingRuleIdParamSchema = z.object({ id: uuid("Некорректный ID правила") });
export type PricingRuleIdParam = z.infer<typeof PricingRuleIdParamSchema>;

/** Asks which rate would apply to a price. */
export const PreviewPricingRuleRequestSchema = z.object({
  userId: uuid().optional(),
  area: area(),
  category: PricingCategoryCodeSchema,
  role: PricingAppliesToSchema,
  priceKop: kopecks(),
  at: dateTime().optional(),
});
export type PreviewPricingRuleRequest = z.infer<typeof PreviewPricingRuleRequestSchema>;

import { z } from "zod";
import { ActiveSubcategorySchema, CategoryPricingUnitSchema, CityNameSchema } from "../categories";
import { booleanFromText, count, dateTime, text, uuid } from "../common";
import { CategoryCodeSchema, PerformerDocumentKindSchema } from "../shared";
import { changesAnything } from "./common";

/** Editing the catalogue of categories, in the administration console. */

/** Used in push notifications. No digits, so that nobody can put a phone number there. */
export const TitleRuSchema = text({ max: 100 })
  .regex(
    /^[A-Za-zА-ЯЁа-яё][A-Za-zА-ЯЁа-яё -]{0,99}$/,
    "titleRu должен начинаться с буквы и содержать только буквы, пробел, дефис (без цифр — защита от встроенного телефона в push)",
  )
  .refine((title) => !title.includes("  "), "titleRu не должен содержать двойные пробелы");
export type TitleRu = z.infer<typeof TitleRuSchema>;

export const TaskCategoryRecordSchema = ActiveSubcategorySchema.extend({
  parentCode: CategoryCodeSchema.nullable(),
  titleRu: text({ max: 100 }),
  // The same fields without the application's defaults: the console always gets them.
  pricingUnit: CategoryPricingUnitSchema,
  meetingPointEnabled: z.boolean(),
  requiresIp: z.boolean(),
  isActive: z.boolean(),
  availableInCities: z.array(CityNameSchema).max(50),
  requiredDocumentKinds: z.array(PerformerDocumentKindSchema),
  createdBy: uuid(),
  createdAt: dateTime(),
  updatedBy: uuid().nullable(),
  updatedAt: dateTime().nullable(),
});
export type TaskCategoryRecord = z.infer<typeof TaskCategoryRecordSchema>;

export const ListCategoriesQuerySchema = z.object({
  includeInactive: booleanFromText().default(false),
  /** The text "null" asks for the roots. */
  parentCode: z.union([z.literal("null"), CategoryCodeSchema]).optional(),
  city: CityNameSchema.optional(),
});
export type ListCategoriesQuery = z.infer<typeof ListCategoriesQuerySchema>;

export const ListCategoriesResponseSchema = z.object({ items: z.array(TaskCategoryRecordSchema) });
export type ListCategoriesResponse = z.infer<typeof ListCategoriesResponseSchema>;

const snapshot = z.record(z.string(), z.unknown());

export const CategoryAuditEntrySchema = z.object({
  id: uuid(),
  categoryCode: CategoryCodeSchema,
  action: z.enum(["create", "update", "deactivate", "reactivate"]),
  beforeSnapshot: snapshot.nullable(),
  afterSnapshot: snapshot,
  changedBy: uuid(),
  changedAt: dateTime(),
  reason: text({ max: 200 }).nullable(),
});
export type CategoryAuditEntry = z.infer<typeof CategoryAuditEntrySchema>;

export const GetCategoryResponseSchema = z.object({
  category: TaskCategoryRecordSchema,
  auditTrail: z.array(CategoryAuditEntrySchema),
});
export type GetCategoryResponse = z.infer<typeof GetCategoryResponseSchema>;

type PriceBounds = { priceFloorKop?: number | null; priceCeilingKop?: number | null };

const boundsInOrder = ({ priceFloorKop, priceCeilingKop }: PriceBounds) =>
  priceFloorKop == null || priceCeilingKop == null || priceFloorKop <= priceCeilingKop;
const BOUNDS_OUT_OF_ORDER = {
  message: "priceCeilingKop должен быть ≥ priceFloorKop",
  path: ["priceCeilingKop"],
};

/** What an administrator may set when creating a category and change afterwards. */
const editable = {
  ...TaskCategoryRecordSchema.omit({
    id: true,
    code: true,
    parentCode: true,
    isActive: true,
    createdBy: true,
    createdAt: true,
    updatedBy: true,
    updatedAt: true,
  }).shape,
  titleRu: TitleRuSchema,
  requiredDocumentKinds: z.array(PerformerDocumentKindSchema).max(10),
  reason: text({ max: 200 }),
};

export const CreateCategoryRequestSchema = z
  .object({
    code: CategoryCodeSchema,
    parentCode: CategoryCodeSchema.nullable().default(null),
    ...editable,
    titleRu: editable.titleRu.optional(),
    shortDescription: editable.shortDescription.default(null),
    priceFloorKop: editable.priceFloorKop.default(null),
    priceCeilingKop: editable.priceCeilingKop.default(null),
    availableInCities: editable.availableInCities.default([]),
    displayOrder: editable.displayOrder.default(100),
    requiresProVerification: editable.requiresProVerification.default(false),
    requiredDocumentKinds: editable.requiredDocumentKinds.default([]),
    requiresIp: editable.requiresIp.default(false),
    pricingUnit: editable.pricingUnit.default("task"),
    meetingPointEnabled: editable.meetingPointEnabled.default(false),
    reason: editable.reason.optional(),
  })
  .refine(boundsInOrder, BOUNDS_OUT_OF_ORDER)
  .refine((category) => category.parentCode !== category.code, {
    message: "code не может совпадать с parentCode",
    path: ["parentCode"],
  })
  .refine(
    (category) => category.requiredDocumentKinds.length === 0 || category.requiresProVerification,
    {
      message: "Документы можно требовать только в категории с PRO-допуском",
      path: ["requiredDocumentKinds"],
    },
  )
  .refine(
    (category) => category.requiredDocumentKinds.length === 0 || category.parentCode !== null,
    {
      message: "Документы требуются на уровне подкатегории, а не корня",
      path: ["requiredDocumentKinds"],
    },
  );
export type CreateCategoryRequest = z.infer<typeof CreateCategoryRequestSchema>;

/** Strict: a category's code and its place in the tree can't be changed. */
export const UpdateCategoryRequestSchema = z
  .strictObject(editable)
  .partial()
  .refine(
    ({ reason, ...changes }) => changesAnything(changes),
    "PATCH должен содержать хотя бы одно изменяемое поле",
  )
  .refine(boundsInOrder, BOUNDS_OUT_OF_ORDER);
export type UpdateCategoryRequest = z.infer<typeof UpdateCategoryRequestSchema>;

const changedCategory = z.object({ category: TaskCategoryRecordSchema });
export const CreateCategoryResponseSchema = changedCategory;
export type CreateCategoryResponse = z.infer<typeof CreateCategoryResponseSchema>;
export const UpdateCategoryResponseSchema = changedCategory;
export type UpdateCategoryResponse = z.infer<typeof UpdateCategoryResponseSchema>;
export const ToggleCategoryActiveResponseSchema = changedCategory;
export type ToggleCategoryActiveResponse = z.infer<typeof ToggleCategoryActiveResponseSchema>;

export const ToggleCategoryActiveRequestSchema = z.object({ reason: text({ min: 3, max: 200 }) });
export type ToggleCategoryActiveRequest = z.infer<typeof ToggleCategoryActiveRequestSchema>;

/** What a change of the category would affect. */
export const PreviewCategoryImpactResponseSchema = z.object({
  openTasksCount: count(),
  pricingRulesCount: count(),
  performerProfilesCount: count(),
  replacementCreditsCount: count(),
  hasChildren: z.boolean(),
  childrenCodes: z.array(CategoryCodeSchema),
});
export type PreviewCategoryImpactResponse = z.infer<typeof PreviewCategoryImpactResponseSchema>;

/** The new category would be on a third level, and the tree has only two. */
export const CreateCategoryDepthErrorSchema = z.object({
  error: z.literal("MAX_DEPTH_EXCEEDED"),
  parentCode: CategoryCodeSchema,
  message: z.string(),
});
export type CreateCategoryDepthError = z.infer<typeof CreateCategoryDepthErrorSchema>;

export const CreateCategoryDuplicateErrorSchema = z.object({
  error: z.literal("DUPLICATE_CODE"),
  code: CategoryCodeSchema,
  message: z.string(),
});
export type CreateCategoryDuplicateError = z.infer<typeof CreateCategoryDuplicateErrorSchema>;

export const CreateCategoryInactiveParentErrorSchema = z.object({
  error: z.literal("PARENT_INACTIVE"),
  parentCode: CategoryCodeSchema,
  message: z.string(),
});
export type CreateCategoryInactiveParentError = z.infer<
  typeof CreateCategoryInactiveParentErrorSchema
>;

export const DeactivateHasActiveChildrenErrorSchema = z.object({
  error: z.literal("HAS_ACTIVE_CHILDREN"),
  childrenCodes: z.array(CategoryCodeSchema),
  message: z.string(),
});
export type DeactivateHasActiveChildrenError = z.infer<
  typeof DeactivateHasActiveChildrenErrorSchema
>;

/** Up to 999 999 rubles. */
const zoneBound = () => z.number().int().min(1).max(99_999_900).nullable();

export const CategoryPriceBoundItemSchema = z.object({
  geoZoneId: uuid(),
  geoZoneCode: z.string(),
  geoZoneName: z.string(),
  geoZoneScopeType: z.enum(["city", "region", "default"]),
  priceFloorKop: zoneBound(),
  priceCeilingKop: zoneBound(),
});
export type CategoryPriceBoundItem = z.infer<typeof CategoryPriceBoundItemSchema>;

const priceBoundList = z.object({ items: z.array(CategoryPriceBoundItemSchema) });
export const ListCategoryPriceBoundsResponseSchema = priceBoundList;
export type ListCategoryPriceBoundsResponse = z.infer<typeof ListCategoryPriceBoundsResponseSchema>;
export const ReplaceCategoryPriceBoundsResponseSchema = priceBoundList;
export type ReplaceCategoryPriceBoundsResponse = z.infer<
  typeof ReplaceCategoryPriceBoundsResponseSchema
>;

export const ReplaceCategoryPriceBoundItemSchema = z
  .object({ geoZoneId: uuid(), priceFloorKop: zoneBound(), priceCeilingKop: zoneBound() })
  .refine((item) => item.priceFloorKop !== null || item.priceCeilingKop !== null, {
    message: "хотя бы одно из priceFloorKop / priceCeilingKop должно быть задано",
    path: ["priceFloorKop"],
  })
  .refine(boundsInOrder, BOUNDS_OUT_OF_ORDER);
export type ReplaceCategoryPriceBoundItem = z.infer<typeof ReplaceCategoryPriceBoundItemSchema>;

/** Replaces every zone bound of the category. */
export const ReplaceCategoryPriceBoundsRequestSchema = z
  .object({
    items: z.array(ReplaceCategoryPriceBoundItemSchema).max(50),
    reason: text({ min: 3, max: 200 }),
  })
  .superRefine(({ items }, check) => {
    const seen = new Set<string>();
    for (const [index, item] of items.entries()) {
      const zone = item.geoZoneId.toLowerCase();
      if (seen.has(zone)) {
        const path = ["items", index, "geoZoneId"];
        check.addIssue({ code: "custom", message: "дубликат geoZoneId в items", path });
      }
      seen.add(zone);
    }
  });
export type ReplaceCategoryPriceBoundsRequest = z.infer<
  typeof ReplaceCategoryPriceBoundsRequestSchema
>;

import { z } from "zod";
import { booleanFromText, dateTime, kopecks, text, uuid } from "./common";
import { CategoryCodeSchema, PerformerDocumentKindSchema } from "./shared";

/** The catalogue of task categories: roots and their subcategories. */

/** Goes into push texts: without digits nobody can smuggle a phone number into them. */
export const TitleRuSchema = text({ max: 100 })
  .regex(
    /^[A-Za-zА-ЯЁа-яё][A-Za-zА-ЯЁа-яё -]{0,99}$/,
    "titleRu должен начинаться с буквы и содержать только буквы, пробел, дефис (без цифр — защита от встроенного телефона в push)",
  )
  .refine((title) => !title.includes("  "), "titleRu не должен содержать двойные пробелы");
export type TitleRu = z.infer<typeof TitleRuSchema>;

export const CityNameSchema = text({ min: 1, max: 64 });
export type CityName = z.infer<typeof CityNameSchema>;

/** A fixed price for the task, or a price an hour. */
export const CategoryPricingUnitSchema = z.enum(["task", "hour"]);
export type CategoryPricingUnit = z.infer<typeof CategoryPricingUnitSchema>;

/** What every view of a category tells. A null price bound is no bound. */
const terms = {
  name: text({ min: 1, max: 100 }),
  shortDescription: text({ max: 500 }).nullable(),
  completionPhotosRequiredMin: z.number().int().min(0).max(5),
  minCycleMinutes: z.number().int().min(0).max(240),
  priceFloorKop: kopecks().nullable(),
  priceCeilingKop: kopecks().nullable(),
  pricingUnit: CategoryPricingUnitSchema,
  meetingPointEnabled: z.boolean(),
  displayOrder: z.number().int(),
  requiresProVerification: z.boolean(),
  requiresIp: z.boolean(),
};

const activeCategory = z.object({
  id: uuid(),
  code: CategoryCodeSchema,
  ...terms,
  pricingUnit: terms.pricingUnit.default("task"),
  meetingPointEnabled: terms.meetingPointEnabled.default(false),
  requiresIp: terms.requiresIp.default(false),
});

export const ActiveSubcategorySchema = activeCategory.extend({ parentCode: CategoryCodeSchema });
export type ActiveSubcategory = z.infer<typeof ActiveSubcategorySchema>;

export const ActiveCategorySchema = activeCategory.extend({
  parentCode: z.null(),
  children: z.array(ActiveSubcategorySchema),
});
export type ActiveCategory = z.infer<typeof ActiveCategorySchema>;

export const ActiveCategoriesQuerySchema = z.object({ city: CityNameSchema.default("Тверь") });
export type ActiveCategoriesQuery = z.infer<typeof ActiveCategoriesQuerySchema>;

export const ActiveCategoriesResponseSchema = z.object({
  items: z.array(ActiveCategorySchema),
  /** A task may be scheduled from today through today plus `maxDaysAhead` days. */
  scheduling: z.object({ maxDaysAhead: z.number().int().min(0) }).default({ maxDaysAhead: 4 }),
});
export type ActiveCategoriesResponse = z.infer<typeof ActiveCategoriesResponseSchema>;

/* The rest serves the administration console. */

const cities = z.array(CityNameSchema).max(50);

export const TaskCategoryRecordSchema = z.object({
  id: uuid(),
  code: CategoryCodeSchema,
  parentCode: CategoryCodeSchema.nullable(),
  ...terms,
  titleRu: text({ max: 100 }),
  isActive: z.boolean(),
  availableInCities: cities,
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
  ...terms,
  titleRu: TitleRuSchema,
  availableInCities: cities,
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

/** Closed: a category keeps its code and its place in the tree. */
export const UpdateCategoryRequestSchema = z
  .strictObject(editable)
  .partial()
  .refine(
    ({ reason, ...changes }) => Object.values(changes).some((value) => value !== undefined),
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

const count = () => z.number().int().min(0);

/** What a change of the category would touch. */
export const PreviewCategoryImpactResponseSchema = z.object({
  openTasksCount: count(),
  pricingRulesCount: count(),
  performerProfilesCount: count(),
  replacementCreditsCount: count(),
  hasChildren: z.boolean(),
  childrenCodes: z.array(CategoryCodeSchema),
});
export type PreviewCategoryImpactResponse = z.infer<typeof PreviewCategoryImpactResponseSchema>;

/** The new category would lie deeper than the tree's two levels. */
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

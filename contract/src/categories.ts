/*
 * Describes the catalogue as a client asks for it and receives it: a query by city, answered with
 * root categories that carry their subcategories inside them. Both levels share one set of fields
 * and differ in `parentCode` and `children`. Several fields have defaults, so an answer without
 * them still parses, and the inferred types show them as present.
 */
import { z } from "zod";
import { count, kopecks, text, uuid } from "./common";
import { CategoryCodeSchema } from "./shared";

/** The catalogue of task categories: roots and their subcategories. */

export const CityNameSchema = text({ min: 1, max: 64 });
export type CityName = z.infer<typeof CityNameSchema>;

/** A fixed price for the task, or a price per hour. */
export const CategoryPricingUnitSchema = z.enum(["task", "hour"]);
export type CategoryPricingUnit = z.infer<typeof CategoryPricingUnitSchema>;

/**
 * Common to roots and subcategories; a field added here appears at both levels.
 */
const activeCategory = z.object({
  id: uuid(),
  code: CategoryCodeSchema,
  name: text({ min: 1, max: 100 }),
  shortDescription: text({ max: 500 }).nullable(),
  completionPhotosRequiredMin: z.number().int().min(0).max(5),
  minCycleMinutes: z.number().int().min(0).max(240),
  /** Null: no bound. */
  priceFloorKop: kopecks().nullable(),
  priceCeilingKop: kopecks().nullable(),
  pricingUnit: CategoryPricingUnitSchema.default("task"),
  meetingPointEnabled: z.boolean().default(false),
  displayOrder: z.number().int(),
  requiresProVerification: z.boolean(),
  requiresIp: z.boolean().default(false),
});

export const ActiveSubcategorySchema = activeCategory.extend({ parentCode: CategoryCodeSchema });
export type ActiveSubcategory = z.infer<typeof ActiveSubcategorySchema>;

/**
 * The tree is two levels deep: a root has a null parent and must list its children, even if the
 * list is empty, while a child's schema has no `children` of its own.
 */
export const ActiveCategorySchema = activeCategory.extend({
  parentCode: z.null(),
  children: z.array(ActiveSubcategorySchema),
});
export type ActiveCategory = z.infer<typeof ActiveCategorySchema>;

/**
 * The default stands in only for a city that is absent.
 */
export const ActiveCategoriesQuerySchema = z.object({ city: CityNameSchema.default("Тверь") });
export type ActiveCategoriesQuery = z.infer<typeof ActiveCategoriesQuerySchema>;

/**
 * The default replaces a missing `scheduling` as a whole. With 4, a task can be set for today or
 * one of the four days after it.
 */
export const ActiveCategoriesResponseSchema = z.object({
  items: z.array(ActiveCategorySchema),
  /** A task may be scheduled from today through today plus `maxDaysAhead` days. */
  scheduling: z.object({ maxDaysAhead: count() }).default({ maxDaysAhead: 4 }),
});
export type ActiveCategoriesResponse = z.infer<typeof ActiveCategoriesResponseSchema>;

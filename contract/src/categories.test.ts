/*
 * Checks the category contracts from both sides: the catalogue that is read, and the console
 * requests that create a category, change it, or replace its price bounds. Bodies are parsed
 * directly by the schemas, and refusals are compared as lists of path and message. The Russian
 * messages and their order are therefore part of what is fixed here.
 */
import { expect, it } from "vitest";
import { ActiveCategoriesResponseSchema } from "./categories";
import type { Schema } from "./common";
import {
  CreateCategoryRequestSchema,
  ReplaceCategoryPriceBoundsRequestSchema,
  TitleRuSchema,
  UpdateCategoryRequestSchema,
} from "./console/categories";

/**
 * An issue on the body as a whole has an empty path, so its line starts with ": ". A body that
 * passes has no `error` and gives an empty list.
 */
const issuesOf = <T>(schema: Schema<T>, body: unknown) =>
  schema
    .safeParse(body)
    .error?.issues.map((issue) => `${issue.path.join(".")}: ${issue.message}`) ?? [];

/**
 * Just the fields without defaults; the test of defaults below lists what parsing adds.
 */
const root = {
  code: "MOVING",
  name: "Переезд",
  completionPhotosRequiredMin: 1,
  minCycleMinutes: 30,
};
const withDocuments = { ...root, requiredDocumentKinds: ["driver_license"] };

it("fills in the missing fields of a new category", () => {
  expect(CreateCategoryRequestSchema.parse(root)).toEqual({
    ...root,
    parentCode: null,
    shortDescription: null,
    priceFloorKop: null,
    priceCeilingKop: null,
    availableInCities: [],
    displayOrder: 100,
    requiresProVerification: false,
    requiredDocumentKinds: [],
    requiresIp: false,
    pricingUnit: "task",
    meetingPointEnabled: false,
  });
});

it("lets tasks be scheduled four days ahead when the catalogue doesn't say", () => {
  expect(ActiveCategoriesResponseSchema.parse({ items: [] }).scheduling.maxDaysAhead).toBe(4);
});

// One failed rule doesn't hide the others: the second body breaks the price order (2 > 1) and,
// with PRO verification and parent left at their defaults, both rules on documents.
it.each([
  [{ ...withDocuments, parentCode: "CARGO", requiresProVerification: true }, []],
  [
    { ...withDocuments, priceFloorKop: 2, priceCeilingKop: 1 },
    [
      "priceCeilingKop: priceCeilingKop должен быть ≥ priceFloorKop",
      "requiredDocumentKinds: Документы можно требовать только в категории с PRO-допуском",
      "requiredDocumentKinds: Документы требуются на уровне подкатегории, а не корня",
    ],
  ],
  [{ ...root, parentCode: "MOVING" }, ["parentCode: code не может совпадать с parentCode"]],
])("checks the new category %o", (body, issues) => {
  expect(issuesOf(CreateCategoryRequestSchema, body)).toEqual(issues);
});

// A lone floor of 5 passes, as the body holds no ceiling to compare it with. A null description
// counts as a change, but a reason by itself doesn't.
it.each([
  [{ name: "Переезды", reason: "опечатка" }, []],
  [{ shortDescription: null }, []],
  [{ priceFloorKop: 5 }, []],
  [{ reason: "просто так" }, [": PATCH должен содержать хотя бы одно изменяемое поле"]],
  [
    { priceFloorKop: 2, priceCeilingKop: 1 },
    ["priceCeilingKop: priceCeilingKop должен быть ≥ priceFloorKop"],
  ],
])("checks the change %o", (body, issues) => {
  expect(issuesOf(UpdateCategoryRequestSchema, body)).toEqual(issues);
});

// The name alone would be a valid change, so it is the `code` that gets the body refused instead
// of being silently dropped.
it("keeps a category's code and its place in the tree", () => {
  expect(UpdateCategoryRequestSchema.safeParse({ name: "Переезд", code: "X1" }).success).toBe(
    false,
  );
});

it.each([
  ["Помощь по дому", true],
  ["Веб-дизайн", true],
  ["Дом 8", false],
  ["-Дом", false],
  ["Помощь  по дому", false],
])("the push title «%s» passes: %s", (title, passes) => {
  expect(TitleRuSchema.safeParse(title).success).toBe(passes);
});

// The first mention of a zone isn't reported, only the repeats at positions 1 and 2. The
// upper-case copy shows that ids are compared regardless of case.
it("names every zone that is listed twice in new price bounds", () => {
  const zone = "abcdefab-1111-1111-1111-111111111111";
  const bound = { geoZoneId: zone, priceFloorKop: 1, priceCeilingKop: null };
  const body = {
    items: [bound, { ...bound, geoZoneId: zone.toUpperCase() }, bound],
    reason: "новые цены",
  };
  expect(issuesOf(ReplaceCategoryPriceBoundsRequestSchema, body)).toEqual([
    "items.1.geoZoneId: дубликат geoZoneId в items",
    "items.2.geoZoneId: дубликат geoZoneId в items",
  ]);
  // A null ceiling was accepted above beside a floor of 1; with both null the entry sets no bound
  // and is refused.
  expect(
    issuesOf(ReplaceCategoryPriceBoundsRequestSchema, {
      ...body,
      items: [{ ...bound, priceFloorKop: null }],
    }),
  ).toEqual([
    "items.0.priceFloorKop: хотя бы одно из priceFloorKop / priceCeilingKop должно быть задано",
  ]);
});

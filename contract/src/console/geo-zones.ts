import { z } from "zod";
import { dateTime, text, uuid } from "../common";
import { anything, changesAnything, wholeNumber } from "./common";

/** The zones that tasks belong to, and how the search for a performer widens in each. */

const threeSteps = () => z.array(z.number().int()).length(3);

export const AdminGeoZoneItemSchema = z.object({
  id: uuid(),
  code: z.string(),
  name: z.string(),
  namePrepositional: z.string().nullable(),
  scopeType: z.enum(["city", "region", "default"]),
  priority: z.number().int(),
  /** The radius and the delay of each step. */
  escalationStepsM: threeSteps(),
  stepDelaysMs: threeSteps(),
  finalPushBeforeMs: z.number().int(),
  defaultUserRadiusM: z.number().int(),
});
export type AdminGeoZoneItem = z.infer<typeof AdminGeoZoneItemSchema>;

export const AdminGeoZonesListResponseSchema = z.object({
  items: z.array(AdminGeoZoneItemSchema),
});
export type AdminGeoZonesListResponse = z.infer<typeof AdminGeoZonesListResponseSchema>;

export const AdminGeoZonePolygonResponseSchema = z.object({
  zoneCode: z.string(),
  polygon: anything(),
});
export type AdminGeoZonePolygonResponse = z.infer<typeof AdminGeoZonePolygonResponseSchema>;

// Changing a zone

/** The last step must reach far enough to find anybody at all. */
const MIN_FINAL_RADIUS_M = 5000;

const escalationSteps = () =>
  z
    .array(wholeNumber().min(500).max(30_000))
    .length(3)
    .refine(
      ([first = Number.NaN, second = Number.NaN, third = Number.NaN]) =>
        first < second && second < third,
      "escalationStepsM должен возрастать строго: step[0] < step[1] < step[2]",
    )
    .refine(
      ([, , final = 0]) => final >= MIN_FINAL_RADIUS_M,
      "escalationStepsM[2] (финальный радиус) должен быть ≥ 5000 м — supply-side floor",
    );

export const AdminGeoZonePatchRequestSchema = z
  .object({
    name: text({ trim: true, min: 1, max: 120 }).optional(),
    namePrepositional: text({ trim: true, max: 120 }).nullish(),
    priority: z.number().int().min(0).max(100).optional(),
    escalationStepsM: escalationSteps().optional(),
    stepDelaysMs: z.array(z.number().int().min(60_000).max(2_400_000)).length(3).optional(),
    finalPushBeforeMs: z.number().int().min(60_000).max(3_600_000).optional(),
    defaultUserRadiusM: z.number().int().min(2000).max(30_000).optional(),
    reason: text({ trim: true, min: 10, max: 200 }),
  })
  .refine(
    ({ reason, ...changes }) => changesAnything(changes),
    "Хотя бы одно из patchable-полей должно быть передано",
  );
export type AdminGeoZonePatchRequest = z.infer<typeof AdminGeoZonePatchRequestSchema>;

export const AdminGeoZonePatchResponseSchema = AdminGeoZoneItemSchema.extend({
  updatedAt: dateTime(),
});
export type AdminGeoZonePatchResponse = z.infer<typeof AdminGeoZonePatchResponseSchema>;

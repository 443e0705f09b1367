import { z } from "zod";
import { count, dateTime, uuid } from "../common";
import { anyPoint } from "./common";

/** A performer's positions on the way to a task and during it. */

export const GpsTrailPhaseSchema = z.enum(["pre_arrive", "in_progress"]);
export type GpsTrailPhase = z.infer<typeof GpsTrailPhaseSchema>;

export const AdminGpsTrailPointSchema = z.object({
  lat: z.number(),
  lng: z.number(),
  accuracyM: z.number().int().nullable(),
  recordedAt: dateTime(),
  syncedAt: dateTime(),
  phase: GpsTrailPhaseSchema,
  distanceToTaskM: z.number().int(),
});
export type AdminGpsTrailPoint = z.infer<typeof AdminGpsTrailPointSchema>;

export const AdminTaskGpsTrailResponseSchema = z.object({
  taskId: uuid(),
  taskLocation: anyPoint(),
  startedAt: dateTime().nullable(),
  points: z.array(AdminGpsTrailPointSchema),
  truncatedCount: count(),
});
export type AdminTaskGpsTrailResponse = z.infer<typeof AdminTaskGpsTrailResponseSchema>;

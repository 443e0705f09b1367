/*
 * Describes the exchange behind the observer's map: a list of zones, the tasks of one zone within
 * the visible area, and that zone's statistics. The zone code is checked against a pattern in both
 * queries, while the answers return it as plain text. Queries drop unknown keys, but answers
 * refuse them.
 */
import { z } from "zod";
import { count, kopecks, latitude, longitude, text, uuid } from "./common";

/** Observer mode. Its schemas are strict, so that no answer can reveal a task's exact data. */

const zoneCode = () => z.string().regex(/^[A-Z][A-Z0-9_]{0,31}$/);

/**
 * The category is optional, yet an empty string is not the same as leaving it out: the pattern
 * needs at least a capital letter, so "" fails.
 */
export const ObserverFeedQuerySchema = z.object({
  zoneCode: zoneCode(),
  /** The visible map: west, south, east, north. */
  bbox: text({ min: 7, max: 80 }),
  category: z
    .string()
    .regex(/^[A-Z][A-Z0-9_]{0,39}$/)
    .optional(),
});
export type ObserverFeedQuery = z.infer<typeof ObserverFeedQuerySchema>;

export const ObserverTaskDisplayStatusSchema = z.enum(["available", "in_progress", "completed"]);
export type ObserverTaskDisplayStatus = z.infer<typeof ObserverTaskDisplayStatusSchema>;

/**
 * The nested coordinate needs its own strict object, because strictness applies to one level only.
 * subcategoryCode may be null but its key must be present.
 */
export const ObserverFeedTaskSchema = z.strictObject({
  taskId: uuid(),
  categoryCode: text({ min: 1, max: 40 }),
  subcategoryCode: text({ min: 1, max: 40 }).nullable(),
  title: text({ min: 1, max: 100 }),
  priceTotalKop: kopecks(),
  scheduledAt: z.string(),
  displayStatus: ObserverTaskDisplayStatusSchema,
  approximateCoord: z.strictObject({ lat: latitude(), lng: longitude() }),
});
export type ObserverFeedTask = z.infer<typeof ObserverFeedTaskSchema>;

export const ObserverFeedResponseSchema = z.strictObject({
  tasks: z.array(ObserverFeedTaskSchema),
  /** How inaccurate the positions are, in metres. */
  precisionM: z.number().int().positive(),
  zoneCode: z.string(),
});
export type ObserverFeedResponse = z.infer<typeof ObserverFeedResponseSchema>;

/**
 * The code may have up to 32 characters, as many as the query pattern allows with its first letter
 * and 31 more.
 */
export const ObserverZoneSchema = z.strictObject({
  code: text({ min: 1, max: 32 }),
  name: text({ min: 1, max: 120 }),
  scopeType: z.enum(["city", "region"]),
});
export type ObserverZone = z.infer<typeof ObserverZoneSchema>;

export const ObserverZonesResponseSchema = z.strictObject({ zones: z.array(ObserverZoneSchema) });
export type ObserverZonesResponse = z.infer<typeof ObserverZonesResponseSchema>;

/**
 * An answer to this query always needs activePerformersCount, whereas the daily and weekly counts
 * and the average price may be null.
 */
export const ObserverZoneStatsQuerySchema = z.object({ zoneCode: zoneCode() });
export type ObserverZoneStatsQuery = z.infer<typeof ObserverZoneStatsQuerySchema>;

/** A figure that is not available is null. */
export const ObserverZoneStatsResponseSchema = z.strictObject({
  zoneCode: z.string(),
  publishedToday: count().nullable(),
  completedToday: count().nullable(),
  publishedThisWeek: count().nullable(),
  completedThisWeek: count().nullable(),
  averagePricePerTaskKop: kopecks().nullable(),
  activePerformersCount: count(),
  cachedAt: z.string(),
});
export type ObserverZoneStatsResponse = z.infer<typeof ObserverZoneStatsResponseSchema>;

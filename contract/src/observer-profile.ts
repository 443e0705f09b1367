/*
 * Holds three separate groups of schemas: the map of tasks and zone figures for observers, the
 * public profile of a task's other party, and the measures placed on an account. Observer answers
 * are strict objects, so an unexpected key fails the parse, whereas the profile and measure
 * objects drop unknown keys. A zone code connects the observer part: the feed and the statistics
 * are both asked for by it.
 */
import { z } from "zod";
import {
  count,
  dateTime,
  kopecks,
  latitude,
  longitude,
  offsetDateTime,
  text,
  uuid,
} from "./common";
import {
  CustomerPartyKindSchema,
  PerformerIpDisclosureSchema,
  PerformerStatsCategorySchema,
} from "./shared";

// Observer mode. Its answers are closed, so that nothing exact about a task slips out with them.

const zoneCode = () => z.string().regex(/^[A-Z][A-Z0-9_]{0,31}$/);

/**
 * A zone code is a capital letter followed by up to 31 capitals, digits or underscores, so "MSK_1"
 * passes and "1MSK" or "msk" fails. A category follows the same pattern with up to 40 characters.
 * For bbox only length limits are set here, so whoever reads it still has to split it and check
 * the four numbers.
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
 * Strictness does not pass down to nested objects, which is why approximateCoord is declared
 * strict as well; with a plain object there, an extra key beside lat and lng would be dropped
 * silently instead of failing. A new field must be added here before a server sends it, or readers
 * with this schema refuse the answer.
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

/**
 * One task that breaks its schema fails the whole feed, not just that entry. The precision must be
 * a whole number above zero, so 0 cannot be used to say that positions are exact.
 */
export const ObserverFeedResponseSchema = z.strictObject({
  tasks: z.array(ObserverFeedTaskSchema),
  /** How far off the positions may be, in metres. */
  precisionM: z.number().int().positive(),
  zoneCode: z.string(),
});
export type ObserverFeedResponse = z.infer<typeof ObserverFeedResponseSchema>;

/**
 * The limit of 32 equals the longest code that a query accepts: one letter plus 31 more
 * characters.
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
 * Uses the same pattern as the feed's query, so a zone code valid for one is valid for the other.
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

// The public profile of a task's other party

export const PublicProfileReviewSchema = z.object({
  rating: z.number().int().min(1).max(5),
  comment: z.string(),
  createdAt: dateTime(),
  authorName: z.string(),
});
export type PublicProfileReview = z.infer<typeof PublicProfileReviewSchema>;

/**
 * Both disclosures may be null or absent, so readers must handle either. A business disclosure of
 * the kind "individual" fails the parse, because that kind is excluded. The average rating may be
 * fractional and runs from 0 to 5, while a single review is a whole number from 1 to 5; null is
 * accepted for the average but not for the count.
 */
export const PublicProfileResponseSchema = z.object({
  id: uuid(),
  firstName: z.string(),
  lastNameInitial: z.string(),
  /** A performer who works as an individual entrepreneur. */
  ipDisclosure: PerformerIpDisclosureSchema.nullish(),
  /** A customer who orders for a business. */
  businessDisclosure: z
    .object({
      kind: CustomerPartyKindSchema.exclude(["individual"]),
      name: z.string(),
      inn: z.string(),
      kpp: z.string().nullable(),
      ogrn: z.string(),
    })
    .nullish(),
  avatarUrl: z.url().nullable(),
  role: z.enum(["performer", "customer"]),
  ratingAvg: z.number().min(0).max(5).nullable(),
  ratingCount: count(),
  /** Percent. */
  completionRate: z.number().min(0).max(100).nullable(),
  completedCount: count(),
  byCategory: z.array(PerformerStatsCategorySchema),
  memberSince: dateTime(),
  reviews: z.array(PublicProfileReviewSchema),
});
export type PublicProfileResponse = z.infer<typeof PublicProfileResponseSchema>;

// Measures that the platform's staff place on an account

export const OperatorMeasureTypeSchema = z.enum([
  "block",
  "risk_restriction",
  "payout_freeze",
  "rating_reduction",
]);
export type OperatorMeasureType = z.infer<typeof OperatorMeasureTypeSchema>;

/** "appeal_rejected" stays in force; "expired" means that the time for an appeal has run out. */
export const OperatorMeasureStatusSchema = z.enum([
  "active",
  "appealed",
  "appeal_rejected",
  "upheld_lifted",
  "expired",
]);
export type OperatorMeasureStatus = z.infer<typeof OperatorMeasureStatusSchema>;

/**
 * The status and the nullable fields are checked independently: the schema does not require
 * liftedAt for a lifted measure or appealTicketId for an appealed one. Code that reads them must
 * test for null whatever the status says.
 */
export const MyOperatorMeasureSchema = z.object({
  id: uuid(),
  type: OperatorMeasureTypeSchema,
  reasonText: z.string(),
  status: OperatorMeasureStatusSchema,
  appliedAt: offsetDateTime(),
  appealDeadlineAt: offsetDateTime().nullable(),
  /** The support ticket that carries the appeal. */
  appealTicketId: uuid().nullable(),
  liftedAt: offsetDateTime().nullable(),
});
export type MyOperatorMeasure = z.infer<typeof MyOperatorMeasureSchema>;

/**
 * An answer without history still parses, and readers get an empty array. The default covers only
 * a missing key; a null history fails.
 */
export const MyOperatorMeasuresResponseSchema = z.object({
  items: z.array(MyOperatorMeasureSchema),
  history: z.array(MyOperatorMeasureSchema).default([]),
});
export type MyOperatorMeasuresResponse = z.infer<typeof MyOperatorMeasuresResponseSchema>;

/* The signed-in user's record, which the application needs before it can show anything. */

import { z } from "zod";
import { count, dateTime, latitude, longitude, uuid } from "./common";

export const accessState = () => z.enum(["allowed", "waitlisted"]);

export const TokenPairSchema = z.object({ accessToken: z.string(), refreshToken: z.string() });
export type TokenPair = z.infer<typeof TokenPairSchema>;

/** The mode in which the application opens for the user. */
export const DefaultModeSchema = z.enum(["observer", "customer", "performer"]);
export type DefaultMode = z.infer<typeof DefaultModeSchema>;

/** Which legal notes the customer's screens show. */
export const CustomerDisclosuresSchema = z.object({
  paymentHowItWorks: z.boolean().optional(),
  storedCard: z.boolean(),
  storedCardChargeSavedCard: z.boolean().optional(),
  storedCardReauthorizeHold: z.boolean().optional(),
  fiscalReceipt: z.boolean(),
  operatorRole: z.boolean(),
});
export type CustomerDisclosures = z.infer<typeof CustomerDisclosuresSchema>;

export const HomeLocationSchema = z.object({ latitude: latitude(), longitude: longitude() });
export type HomeLocation = z.infer<typeof HomeLocationSchema>;

export const MeResponseSchema = z.object({
  id: uuid(),
  phone: z.string(),
  firstName: z.string(),
  lastName: z.string(),
  birthDate: z.string().nullable(),
  customerActive: z.boolean(),
  performerActive: z.boolean(),
  /** Null until the user has chosen a mode. */
  defaultMode: DefaultModeSchema.nullable(),
  avatarUrl: z.string().nullable(),
  /** A decimal number as text. */
  ratingAvg: z.string().nullable(),
  ratingCount: z.number().nullable(),
  isBlocked: z.boolean().nullable(),
  /** Absent counts as allowed. */
  accessState: accessState().optional(),
  /** "green", "yellow", "red" or "blocked"; readers take any other text as "green". */
  riskZone: z.string(),
  /** A percentage as text. */
  completionRate: z.string().nullable(),
  searchRadiusM: z.number().int(),
  locationSharingConsent: z.boolean(),
  geoIntegrityConsent: z.boolean(),
  /** Null until onboarding is finished. */
  onboardingCompletedAt: dateTime().nullable(),
  disclosures: CustomerDisclosuresSchema.optional(),
  identityVerifiedAt: dateTime().nullable(),
  /** One of `NpdStatusSchema`. Any text passes, so that a new status doesn't lock the user out. */
  npdStatus: z.string().nullable(),
  npdCheckedAt: dateTime().nullable(),
  /** How many of the performer's first selfie checks have passed. */
  firstKSelfiesPassed: count(),
  performerCategories: z.array(z.string()).nullable(),
  homeLocation: HomeLocationSchema.nullish(),
  homeLocationSet: z.boolean().optional(),
  createdAt: dateTime().nullable(),
  updatedAt: dateTime().nullable(),
});
export type MeResponse = z.infer<typeof MeResponseSchema>;

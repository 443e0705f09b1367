import { z } from "zod";
import { count, dateTime, uuid } from "./common";
import {
  CustomerPartyKindSchema,
  PerformerIpDisclosureSchema,
  PerformerStatsCategorySchema,
} from "./shared";

/** The public profile of a task's other party. */

export const PublicProfileReviewSchema = z.object({
  rating: z.number().int().min(1).max(5),
  comment: z.string(),
  createdAt: dateTime(),
  authorName: z.string(),
});
export type PublicProfileReview = z.infer<typeof PublicProfileReviewSchema>;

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

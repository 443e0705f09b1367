import { z } from "zod";
import { offsetDateTime, text, uuid } from "../common";
import { NotificationPrioritySchema } from "../notifications";
import { nativeQuorvelScheme, QUORVEL_SCAN_ORIGINS } from "../scan";

/** Messages that staff send to everybody or to all users of a zone. */

export const AnnouncementTypeSchema = z.enum(["service", "feature", "partner"]);
export type AnnouncementType = z.infer<typeof AnnouncementTypeSchema>;

export const AnnouncementTargetTypeSchema = z.enum(["all", "geo_zone"]);
export type AnnouncementTargetType = z.infer<typeof AnnouncementTargetTypeSchema>;

export const AnnouncementStatusSchema = z.enum([
  "scheduled",
  "sending",
  "sent",
  "failed",
  "cancelled",
]);
export type AnnouncementStatus = z.infer<typeof AnnouncementStatusSchema>;

const APP_PREFIX = `${nativeQuorvelScheme("prod")}://`;
const WEB_PREFIX = `${QUORVEL_SCAN_ORIGINS.prod}/`;

/** An announcement's link must open a page of the marketplace. The application ignores others. */
export const AnnouncementDeepLinkSchema = text({ trim: true, max: 500 }).refine(
  (link) => link.startsWith(APP_PREFIX) || link.startsWith(WEB_PREFIX),
  `deepLink должен быть внутренней ссылкой (${APP_PREFIX} или ${WEB_PREFIX})`,
);
export type AnnouncementDeepLink = z.infer<typeof AnnouncementDeepLinkSchema>;

/** A time whose offset may lack its minutes ("+03") or the colon before them ("+0300"). */
const sendTime = () =>
  z.string().refine((value) => {
    const spelledOut = value.replace(/[+-]\d\d$/, "$&:00").replace(/([+-]\d\d)(\d\d)$/, "$1:$2");
    return offsetDateTime().safeParse(spelledOut).success;
  }, "Invalid ISO datetime");

export const CreateAnnouncementRequestSchema = z
  .object({
    type: AnnouncementTypeSchema,
    title: text({ trim: true, min: 1, max: 140 }),
    body: text({ trim: true, min: 1, max: 4000 }),
    deepLink: AnnouncementDeepLinkSchema.optional(),
    priority: NotificationPrioritySchema,
    targetType: AnnouncementTargetTypeSchema,
    targetGeoZoneId: uuid().optional(),
    /** Sent at once if absent. */
    scheduledAt: sendTime().optional(),
    confirmLargeAudience: z.boolean().optional(),
  })
  .refine((body) => body.targetType !== "geo_zone" || body.targetGeoZoneId !== undefined, {
    path: ["targetGeoZoneId"],
    message: "targetGeoZoneId обязателен при targetType=geo_zone",
  })
  .refine((body) => body.targetType !== "all" || body.targetGeoZoneId === undefined, {
    path: ["targetGeoZoneId"],
    message: "targetGeoZoneId недопустим при targetType=all",
  });
export type CreateAnnouncementRequest = z.infer<typeof CreateAnnouncementRequestSchema>;

export const AnnouncementSchema = z.object({
  id: uuid(),
  type: AnnouncementTypeSchema,
  title: z.string(),
  body: z.string(),
  deepLink: z.string().nullable(),
  priority: NotificationPrioritySchema,
  targetType: AnnouncementTargetTypeSchema,
  targetGeoZoneId: uuid().nullable(),
  scheduledAt: sendTime().nullable(),
  status: AnnouncementStatusSchema,
  recipientCount: z.number().int().nullable(),
  createdByAdminId: uuid(),
  createdAt: sendTime(),
  sentAt: sendTime().nullable(),
});
export type Announcement = z.infer<typeof AnnouncementSchema>;

export const ListAnnouncementsResponseSchema = z.object({ items: z.array(AnnouncementSchema) });
export type ListAnnouncementsResponse = z.infer<typeof ListAnnouncementsResponseSchema>;

/** Asks how many users a target reaches. */
export const EstimateAnnouncementQuerySchema = z.object({
  targetType: AnnouncementTargetTypeSchema,
  geoZoneId: uuid().optional(),
});
export type EstimateAnnouncementQuery = z.infer<typeof EstimateAnnouncementQuerySchema>;

export const EstimateAnnouncementResponseSchema = z.object({ count: z.number().int() });
export type EstimateAnnouncementResponse = z.infer<typeof EstimateAnnouncementResponseSchema>;

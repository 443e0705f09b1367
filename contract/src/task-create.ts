/*
 * Checks what a customer sends to create a task, and describes two answers: the created task with
 * its price breakdown, and a fresh payment link. The request takes whole rubles while the answers
 * carry kopecks, so 1500 in `pricePerformer` corresponds to 150000 in `pricePerformerKop`. Both
 * answers spread the same `payment` object, so a change to it alters both.
 */
import { z } from "zod";
import { CargoTaskDetailsSchema } from "./cargo";
import { DATE_RE, dateTime, httpsUrl, mapPoint, text, uuid } from "./common";
import { AddressComponentsSchema, GeoResolutionSourceSchema } from "./geo";
import { BriefPhotoKeySchema, RouteInputSchema } from "./route";
import { RouteScheduleSchema } from "./route-schedule";
import { CATEGORY_CODE_RE, CustomerPartyKindSchema } from "./shared";

/** Prices are whole rubles; `scheduledDate` and `scheduledTime` are the start in UTC. */
export const CreateTaskRequestSchema = z.object({
  customerPartyKind: CustomerPartyKindSchema.optional(),
  category: z.string().regex(CATEGORY_CODE_RE, "Некорректный код категории"),
  subcategoryId: z.string().regex(CATEGORY_CODE_RE).optional(),
  title: text({ trim: true, min: 1, max: 60 }),
  description: text({ trim: true, max: 500 }).optional(),
  briefPhotos: z.array(BriefPhotoKeySchema).max(3).default([]),
  address: text({ trim: true, min: 1, max: 300 }),
  addressDetails: text({ trim: true, max: 200 }).optional(),
  location: mapPoint(),
  meetingPoint: mapPoint()
    .extend({ text: text({ trim: true, max: 300 }).optional() })
    .optional(),
  route: RouteInputSchema.optional(),
  cargo: CargoTaskDetailsSchema.optional(),
  declaredCargoValue: z.number().int().positive().max(100_000_000).optional(),
  /** In an emergency the carrier sees the customer's phone number. */
  emergencyContactConsent: z.boolean().optional(),
  scheduledDate: z.string().regex(DATE_RE, "Формат даты: YYYY-MM-DD"),
  scheduledTime: z.string().regex(/^\d{2}:\d{2}$/, "Формат времени: HH:MM"),
  routeSchedule: RouteScheduleSchema.optional(),
  estimatedHours: z.number().min(0.5).max(24),
  pricePerformer: z.number().int().positive(),
  hourlyRate: z.number().int().positive().max(999_999).optional(),
  replacementCreditId: uuid().optional(),
  addressComponents: AddressComponentsSchema.optional(),
  geoResolutionSource: GeoResolutionSourceSchema.default("manual"),
});
/**
 * This is the type after parsing: `briefPhotos` and `geoResolutionSource` are always present,
 * because their defaults are filled in. A sender may still leave them out.
 */
export type CreateTaskRequest = z.infer<typeof CreateTaskRequestSchema>;

/** "init": the customer has yet to pay at `paymentUrl`; "authorized": the money is held. */
const payment = {
  paymentStatus: z.enum(["init", "authorized"]),
  paymentUrl: httpsUrl("paymentUrl должен начинаться с https://").optional(),
};

/**
 * `status` is "published" even while `paymentStatus` is "init", so a reader has to look at
 * `paymentStatus` to learn whether the money is held. `discountRemaining` must be present but may
 * be null, and inside it `tasksLeft` and `expiresAt` can each be null independently.
 */
export const CreateTaskResponseSchema = z.object({
  taskId: uuid(),
  status: z.literal("published"),
  ...payment,
  commissionRate: z.number().int(),
  performerFeeRate: z.number().int(),
  pricePerformerKop: z.number().int(),
  priceCommissionKop: z.number().int(),
  priceTotalKop: z.number().int(),
  hasUserDiscount: z.boolean(),
  discountRemaining: z
    .object({ tasksLeft: z.number().int().nullable(), expiresAt: dateTime().nullable() })
    .nullable(),
});
export type CreateTaskResponse = z.infer<typeof CreateTaskResponseSchema>;

/** A fresh payment link for a task that waits for its money. */
export const TaskPaymentLinkResponseSchema = z.object({
  taskId: uuid(),
  ...payment,
  priceTotalKop: z.number().int(),
});
/**
 * `paymentStatus` can be "authorized" here too, and `paymentUrl` is optional under either status,
 * so check for the link before opening it.
 */
export type TaskPaymentLinkResponse = z.infer<typeof TaskPaymentLinkResponseSchema>;

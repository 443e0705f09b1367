import { z } from "zod";
import { dateTime, text, uuid } from "./common";

/** Offers of another price for an accepted task. */

const rubles = () => z.number().int().min(1).max(999_999);

/** Prices are whole rubles in requests, and kopecks in answers. */
export const ProposeTaskPriceRequestSchema = z.object({
  pricePerformer: rubles(),
  hourlyRate: rubles().optional(),
  estimatedHours: z.number().min(0.5).max(12).optional(),
  comment: text({ trim: true, max: 300 }).optional(),
});
export type ProposeTaskPriceRequest = z.infer<typeof ProposeTaskPriceRequestSchema>;

export const ProposeTaskPriceResponseSchema = z.object({
  offerId: uuid(),
  status: z.literal("pending"),
  deadline: dateTime(),
  pricePerformerKop: z.number().int(),
  priceTotalKop: z.number().int(),
});
export type ProposeTaskPriceResponse = z.infer<typeof ProposeTaskPriceResponseSchema>;

export const RespondToPriceOfferRequestSchema = z.object({ accept: z.boolean() });
export type RespondToPriceOfferRequest = z.infer<typeof RespondToPriceOfferRequestSchema>;

/** Where the customer confirms a new amount, and until when. */
const payment = {
  paymentUrl: z
    .string()
    .regex(/^https:\/\//i, "paymentUrl должен быть https")
    .nullable(),
  paymentDeadline: dateTime().nullable(),
};

export const RespondToPriceOfferResponseSchema = z.object({
  offerId: uuid(),
  /** "awaiting_payment": accepted, but the customer has yet to confirm the new amount. */
  status: z.enum(["accepted", "awaiting_payment", "declined"]),
  taskStatusAfter: z.literal("accepted"),
  pricePerformerKop: z.number().int().nullable(),
  priceTotalKop: z.number().int().nullable(),
  ...payment,
});
export type RespondToPriceOfferResponse = z.infer<typeof RespondToPriceOfferResponseSchema>;

/** The offer that is open on a task. */
export const TaskPriceOfferViewSchema = z.object({
  offerId: uuid(),
  status: z.enum(["pending", "awaiting_payment", "accepted", "declined", "expired"]),
  proposedByRole: z.enum(["customer", "performer"]),
  proposedByMe: z.boolean(),
  pricePerformerKop: z.number().int(),
  priceTotalKop: z.number().int(),
  hourlyRateKop: z.number().int().nullable(),
  estimatedHours: z.number().nullable(),
  createdAt: dateTime(),
  /** By when the other side must answer. */
  deadline: dateTime(),
  ...payment,
});
export type TaskPriceOfferView = z.infer<typeof TaskPriceOfferViewSchema>;

/** How the last offer ended. */
export const TaskPriceOfferOutcomeSchema = z.object({
  status: z.enum(["accepted", "declined", "expired"]),
  pricePerformerKop: z.number().int(),
  priceTotalKop: z.number().int(),
  proposedByMe: z.boolean(),
  previousPricePerformerKop: z.number().int().nullable(),
  previousPriceTotalKop: z.number().int().nullable(),
  closedAt: dateTime(),
});
export type TaskPriceOfferOutcome = z.infer<typeof TaskPriceOfferOutcomeSchema>;

export const TaskPriceOfferResponseSchema = z.object({
  offer: TaskPriceOfferViewSchema.nullable(),
  lastOutcome: TaskPriceOfferOutcomeSchema.nullish(),
  canPropose: z.boolean(),
  /** How many minutes before the start a price can be proposed at the latest. */
  minLeadMinutes: z.number().int().positive().optional(),
  cannotProposeReason: z
    .enum([
      "wrong_status",
      "already_proposed",
      "price_already_changed",
      "offer_in_flight",
      "too_close_to_start",
    ])
    .nullable(),
});
export type TaskPriceOfferResponse = z.infer<typeof TaskPriceOfferResponseSchema>;

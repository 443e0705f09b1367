/*
 * Checks a customer's rating of a performer's work and the answer that confirms it; both take
 * whole ratings from 1 to 5.
 */
import { z } from "zod";
import { dateTime, text, uuid } from "./common";

/** The customer's review of a performer's work. */

const rating = () => z.number().int().min(1).max(5);

export const ReviewTaskRequestSchema = z.object({
  rating: rating(),
  comment: text({ trim: true, max: 300 }).optional(),
});
export type ReviewTaskRequest = z.infer<typeof ReviewTaskRequestSchema>;

/**
 * Here the comment key must be present, with null for a review without one.
 */
export const ReviewTaskResponseSchema = z.object({
  reviewId: uuid(),
  taskId: uuid(),
  rating: rating(),
  comment: z.string().nullable(),
  createdAt: dateTime(),
});
export type ReviewTaskResponse = z.infer<typeof ReviewTaskResponseSchema>;

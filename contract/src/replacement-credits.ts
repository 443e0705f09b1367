import { z } from "zod";
import { dateTime, uuid } from "./common";

/** Credits for customers whose task fell through because of the performer. */

export const ReplacementCreditSchema = z.object({
  id: uuid(),
  userId: uuid(),
  triggeredByTaskId: uuid(),
  /** The category code of the tasks that it may be redeemed on. */
  categoryId: z.string(),
  issuedAt: dateTime(),
  expiresAt: dateTime(),
  redeemedAt: dateTime().nullable(),
  redeemedForTaskId: uuid().nullable(),
  cancelledAt: dateTime().nullable(),
  cancelledReason: z.string().nullable(),
});
export type ReplacementCredit = z.infer<typeof ReplacementCreditSchema>;

export const ListReplacementCreditsResponseSchema = z.object({
  credits: z.array(ReplacementCreditSchema),
});
export type ListReplacementCreditsResponse = z.infer<typeof ListReplacementCreditsResponseSchema>;

/** The part of a request body that redeems a credit. */
export const UseReplacementCreditFragmentSchema = z.object({
  replacementCreditId: uuid().optional(),
});
export type UseReplacementCreditFragment = z.infer<typeof UseReplacementCreditFragmentSchema>;

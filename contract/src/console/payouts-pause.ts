import { z } from "zod";
import { count, dateTime, kopecks, text } from "../common";

/** The switch that stops all payouts, and the amounts that it would hold back. */

const pauseState = z.object({
  active: z.boolean(),
  /** When, by whom and why it was last switched. */
  changedAt: dateTime().nullable(),
  changedByAdminEmail: z.string().nullable(),
  reason: z.string().nullable(),
});

export const AdminPayoutTotalsResponseSchema = z.object({
  pauseState,
  totals: z.object({
    dayKop: kopecks(),
    weekKop: kopecks(),
    monthKop: kopecks(),
    dayCount: count(),
    weekCount: count(),
    monthCount: count(),
  }),
});
export type AdminPayoutTotalsResponse = z.infer<typeof AdminPayoutTotalsResponseSchema>;

export const AdminPayoutsPauseRequestSchema = z.object({
  reason: text({
    trim: true,
    min: 10,
    max: 500,
    message: {
      short: "Опишите причину минимум 10 символами — это аудиторский след для постмортема",
      long: "Причина не должна превышать 500 символов",
    },
  }),
});
export type AdminPayoutsPauseRequest = z.infer<typeof AdminPayoutsPauseRequestSchema>;

export const AdminPayoutsPauseResponseSchema = z.object({ ok: z.literal(true), pauseState });
export type AdminPayoutsPauseResponse = z.infer<typeof AdminPayoutsPauseResponseSchema>;

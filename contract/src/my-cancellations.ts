import { z } from "zod";
import { dateTime, numberFromText, pageCursor, uuid } from "./common";
import { CancellationTypeSchema } from "./shared";

/** The performer's history of withdrawals from tasks. */

export const GetMyCancellationsQuerySchema = z.object({
  limit: numberFromText(z.number().int().min(1).max(50)).default(20),
  cursor: pageCursor().optional(),
});
export type GetMyCancellationsQuery = z.infer<typeof GetMyCancellationsQuerySchema>;

/** One withdrawal of the performer from a task. */
export const MyCancellationItemSchema = z.object({
  id: uuid(),
  taskId: uuid(),
  taskTitle: z.string(),
  cancelledAt: dateTime(),
  /** Negative when the performer withdrew after the start. */
  minutesToStart: z.number().int(),
  cancellationType: CancellationTypeSchema,
  /** What it added to the performer's risk score. */
  riskScoreDelta: z.number().int().min(0),
  /** The performer's reason or the platform's, such as "selfie_check_failed". */
  reasonCode: z.string().nullable(),
  note: z.string().nullable(),
  category: z.string(),
});
export type MyCancellationItem = z.infer<typeof MyCancellationItemSchema>;

export const GetMyCancellationsResponseSchema = z.object({
  items: z.array(MyCancellationItemSchema),
  nextCursor: z.string().nullable(),
});
export type GetMyCancellationsResponse = z.infer<typeof GetMyCancellationsResponseSchema>;

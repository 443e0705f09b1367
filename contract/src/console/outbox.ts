import { z } from "zod";
import { dateTime, text, uuid } from "../common";

/** What staff decide about messages that the server couldn't send. */

export const AdminOutboxResolveRequestSchema = z.object({
  action: z.enum(["force_sent", "drop"]),
  reason: text({ min: 3, max: 500 }),
});
export type AdminOutboxResolveRequest = z.infer<typeof AdminOutboxResolveRequestSchema>;

export const AdminOutboxResolveResponseSchema = z.object({
  id: uuid(),
  kind: z.string(),
  newStatus: z.enum(["sent", "dropped"]),
  resolvedAt: dateTime(),
});
export type AdminOutboxResolveResponse = z.infer<typeof AdminOutboxResolveResponseSchema>;

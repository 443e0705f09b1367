import { z } from "zod";
import { count, dateTime, text, uuid } from "../common";
import { SupportTicketPublicNumberSchema } from "../support";
import { SupportSenderTypeSchema, SupportTicketStatusSchema } from "../support-messages";
import { cursorPage, maskedPhone, pageLimit, trueUnlessEmpty } from "./common";

/** The list of support tickets as staff see it, and how many of them wait. */

export const AdminSupportTicketsQuerySchema = z.object({
  status: z.array(SupportTicketStatusSchema).max(5).default(["open", "in_progress", "reopened"]),
  category: z
    .array(text({ min: 1, max: 40 }))
    .max(20)
    .optional(),
  /** "me" is the signed-in member of staff. */
  assignee: text({ min: 1, max: 36 })
    .regex(
      /^(me|unassigned|[\da-fA-F]{8}-[\da-fA-F]{4}-[\da-fA-F]{4}-[\da-fA-F]{4}-[\da-fA-F]{12})$/,
      "assignee должен быть 'me', 'unassigned' или UUID admin'а",
    )
    .optional(),
  q: text({ trim: true, min: 3, max: 64 }).optional(),
  from: dateTime().optional(),
  to: dateTime().optional(),
  slaBreached: trueUnlessEmpty().optional(),
  userId: uuid().optional(),
  relatedTaskId: uuid().optional(),
  relatedPayoutId: uuid().optional(),
  sort: z.enum(["last_message_at", "opened_at", "sla_deadline"]).default("last_message_at"),
  order: z.enum(["asc", "desc"]).default("desc"),
  limit: pageLimit(100, 50),
  cursor: z.string().optional(),
});
export type AdminSupportTicketsQuery = z.infer<typeof AdminSupportTicketsQuerySchema>;

export const AdminSupportTicketRowSchema = z.object({
  ticketId: uuid(),
  publicNumber: SupportTicketPublicNumberSchema,
  subject: z.string(),
  status: SupportTicketStatusSchema,
  category: z.string().nullable(),
  user: z.object({
    id: uuid(),
    fullName: z.string(),
    phoneMasked: maskedPhone(),
    modes: z.array(z.enum(["customer", "performer"])),
    isBlocked: z.boolean(),
  }),
  assignee: z.object({ id: uuid(), email: z.email() }).nullable(),
  openedAt: dateTime(),
  lastMessageAt: dateTime(),
  lastMessageSenderType: SupportSenderTypeSchema,
  slaHoursRemaining: z.number(),
  slaBreached: z.boolean(),
  isPossibleSpam: z.boolean(),
  isBlockAppeal: z.boolean(),
});
export type AdminSupportTicketRow = z.infer<typeof AdminSupportTicketRowSchema>;

export const AdminSupportInboxCounterResponseSchema = z.object({
  totalOpen: count(),
  totalUnassigned: count(),
});
export type AdminSupportInboxCounterResponse = z.infer<
  typeof AdminSupportInboxCounterResponseSchema
>;

export const AdminSupportTicketsResponseSchema = cursorPage(AdminSupportTicketRowSchema).extend(
  AdminSupportInboxCounterResponseSchema.shape,
);
export type AdminSupportTicketsResponse = z.infer<typeof AdminSupportTicketsResponseSchema>;

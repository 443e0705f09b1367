import { z } from "zod";
import { count, dateTime, kopecks, uuid } from "../common";
import { SupportTicketPublicNumberSchema } from "../support";
import { SupportTicketStatusSchema } from "../support-messages";
import { maskedPhone, riskZone } from "./common";

/** What staff see about the user while they answer a support ticket. */

const profile = z.object({
  userId: uuid(),
  fullName: z.string(),
  phoneMasked: maskedPhone(),
  phoneFull: z.string().nullable(),
  email: z.email().nullable(),
  modes: z.array(z.enum(["customer", "performer"])),
  accountStatus: z.enum(["active", "blocked", "risk_frozen"]),
  registeredAt: dateTime(),
  lastSeenAt: dateTime().nullable(),
  avgRatingCustomer: z.number().nullable(),
  avgRatingPerformer: z.number().nullable(),
  completionRate: z.number().nullable(),
});

const finance30d = z.object({
  payoutsSumKop: kopecks(),
  chargesSumKop: kopecks(),
  activeHoldsCount: count(),
  activeHoldReasons: z.array(z.string()),
  chargebacksCount: count(),
  chargebacksSumKop: kopecks(),
  payoutsPaused: z.boolean(),
});

const activeSignals = z.object({
  activeDisputes: z.array(z.object({ id: uuid(), status: z.string() })),
  openChargebacks: z.array(z.object({ id: uuid(), createdAt: dateTime() })),
  riskScore: z.number().int().min(0).max(100),
  riskZone: riskZone(),
  activeBlocks: z.array(
    z.object({
      kind: z.enum(["document", "financial", "behavioral"]),
      reason: z.string(),
      createdAt: dateTime(),
    }),
  ),
  pendingVerification: z
    .object({ kind: z.enum(["selfie", "passport"]), submittedAt: dateTime() })
    .nullable(),
});

const recentTask = z.object({
  id: uuid(),
  title: z.string(),
  status: z.string(),
  priceTotalKop: z.number().int(),
  scheduledAt: dateTime(),
});

const recentPayout = z.object({
  id: uuid(),
  amountKop: z.number().int(),
  status: z.string(),
  reasonBadge: z.string().nullable(),
  createdAt: dateTime(),
});

const recentRiskEvent = z.object({
  id: uuid(),
  type: z.string(),
  delta: z.number().int(),
  reason: z.string(),
  createdAt: dateTime(),
});

/** Shows whether a performer had no network when they seemed to be absent. */
const offlineTimeline = z.object({
  offlineNoShows: z.array(
    z.object({ taskId: uuid(), cancelledAt: dateTime(), reverted: z.boolean() }),
  ),
  syncGaps: z.array(
    z.object({
      kind: z.enum(["chat_message", "gps_point"]),
      taskId: uuid(),
      happenedAt: dateTime(),
      deliveredAt: dateTime(),
      delayMinutes: count(),
    }),
  ),
  maxSyncDelayMinutes: count().nullable(),
});

const otherTicket = z.object({
  ticketId: uuid(),
  publicNumber: SupportTicketPublicNumberSchema,
  subject: z.string(),
  status: SupportTicketStatusSchema,
});

export const AdminSupportUserContextSchema = z.object({
  profile,
  finance30d,
  activeSignals,
  recentTasks: z.array(recentTask),
  recentPayouts: z.array(recentPayout),
  recentRiskEvents: z.array(recentRiskEvent),
  offlineTimeline,
  otherTickets: z.object({
    openExcludingCurrent: z.array(otherTicket.extend({ openedAt: dateTime() })),
    closedLast90d: z.array(otherTicket.extend({ closedAt: dateTime() })),
  }),
});
export type AdminSupportUserContext = z.infer<typeof AdminSupportUserContextSchema>;

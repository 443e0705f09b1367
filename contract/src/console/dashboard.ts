import { z } from "zod";
import { count, kopecks } from "../common";

/** The figures and charts on the console's first page, and the counters in its menu. */

const ofPeriods = <Figures extends z.ZodType>(figures: Figures) =>
  z.object({ today: figures, week: figures, month: figures });

export const AdminDashboardResponseSchema = z.object({
  openDisputes: count(),
  activeReconciliationIssues: count(),
  verificationQueue: count(),
  /** The total price of all tasks. */
  gmv: z.object({ todayKop: kopecks(), weekKop: kopecks(), monthKop: kopecks() }),
  commissions: ofPeriods(z.object({ customerKop: kopecks(), performerKop: kopecks() })),
  registrations: ofPeriods(z.object({ total: count(), performers: count(), customers: count() })),
  gmvTodayKop: kopecks(),
});
export type AdminDashboardResponse = z.infer<typeof AdminDashboardResponseSchema>;

export const DashboardSeriesResponseSchema = z.object({
  finance: z.array(
    z.object({
      day: z.string(),
      gmvKop: kopecks(),
      commCustomerKop: kopecks(),
      commPerformerKop: kopecks(),
    }),
  ),
  registrations: z.array(z.object({ day: z.string(), customers: count(), performers: count() })),
  taskFunnel: z.object({ created: count(), accepted: count(), paidOut: count() }),
});
export type DashboardSeriesResponse = z.infer<typeof DashboardSeriesResponseSchema>;

/** How many cases wait for staff in each queue. */
export const AdminQueueCountersResponseSchema = z.object({
  disputesOpen: count(),
  identityPending: count(),
  performerProPending: count(),
  selfieOpen: count(),
  chargebacksOpen: count(),
  reconciliationOpen: count(),
});
export type AdminQueueCountersResponse = z.infer<typeof AdminQueueCountersResponseSchema>;

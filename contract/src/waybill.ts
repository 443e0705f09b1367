import { z } from "zod";
import { cargoRouteIssues } from "./cargo-route";
import { dateTime, isCalendarDate, TIME_HHMM_RE, text, uuid } from "./common";
import { type RouteInput, RouteInputSchema } from "./route";
import { type RouteSchedule, resolveRouteSchedule } from "./route-schedule";
import type { TaskStatus } from "./shared";
import { CreateTaskRequestSchema } from "./task-create";
import { CargoSubcategorySchema } from "./vehicle";

/** The event at which an edition was issued. */
export const WaybillReasonSchema = z.enum([
  "accepted",
  "in_transit",
  "completed",
  "confirmed",
  "disputed",
  "resolved",
]);
export type WaybillReason = z.infer<typeof WaybillReasonSchema>;

/** The statuses in which a cargo task has a waybill. */
export const WAYBILL_TASK_STATUSES: readonly TaskStatus[] = [
  "accepted",
  "in_progress",
  "pending_review",
  "confirming",
  "completed",
  "paid_out",
  "disputed",
  "resolved_for_performer",
  "resolved_partial",
  "resolved_for_customer",
  "refunded",
];

export const TaskWaybillResponseSchema = z.object({
  edition: z.number().int().min(1),
  reason: WaybillReasonSchema,
  generatedAt: dateTime(),
  pdfSha256: text({ length: 64 }),
  downloadUrl: z.string(),
});
export type TaskWaybillResponse = z.infer<typeof TaskWaybillResponseSchema>;

/** The vehicle with which the carrier would take the task. */
export const WaybillPreviewQuerySchema = z.object({
  subcategoryId: CargoSubcategorySchema.optional(),
  registrationDocumentId: uuid().optional(),
});
export type WaybillPreviewQuery = z.infer<typeof WaybillPreviewQuerySchema>;

export const WaybillPreviewResponseSchema = z.object({ downloadUrl: z.string() });
export type WaybillPreviewResponse = z.infer<typeof WaybillPreviewResponseSchema>;

function scheduleProblem(schedule: RouteSchedule, route: RouteInput) {
  try {
    resolveRouteSchedule(schedule, route);
    return null;
  } catch (error) {
    return (error instanceof Error && error.message) || "Проверьте интервалы";
  }
}

/** For a preview before the task is created: all data that a waybill prints must be valid. */
export const WaybillDraftRequestSchema = CreateTaskRequestSchema.pick({
  category: true,
  customerPartyKind: true,
  cargo: true,
  subcategoryId: true,
  routeSchedule: true,
  scheduledDate: true,
  scheduledTime: true,
  estimatedHours: true,
  pricePerformer: true,
  declaredCargoValue: true,
  emergencyContactConsent: true,
})
  .extend({ route: RouteInputSchema })
  .superRefine((draft, ctx) => {
    const report = (path: PropertyKey[], message: string) =>
      ctx.addIssue({ code: "custom", path, message });
    const { cargo, route, routeSchedule } = draft;
    if (cargo) {
      // The same rules as in the task form, so that every task that can be published has a preview.
      const rootCargo = draft.subcategoryId === undefined;
      for (const { index, message } of cargoRouteIssues(route, rootCargo)) {
        report(["route", index, "cargo"], message);
      }
    } else {
      report(["cargo", "purpose"], "Укажите, для чего перевозится груз");
    }
    const problem = routeSchedule && scheduleProblem(routeSchedule, route);
    if (problem) report(["routeSchedule"], problem);
    if (!isCalendarDate(draft.scheduledDate)) report(["scheduledDate"], "Некорректная дата");
    if (!TIME_HHMM_RE.test(draft.scheduledTime)) report(["scheduledTime"], "Некорректное время");
  });
export type WaybillDraftRequest = z.infer<typeof WaybillDraftRequestSchema>;

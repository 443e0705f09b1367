import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { parseScheduledAtUtc } from "#/i18n/schedule";
import { arrivalWindowMs } from "../../cards/countdown";

type Start = Pick<TaskPerformerAcceptedView, "routeStartsAt" | "scheduledDate" | "scheduledTime">;

/** From when the performer may mark the arrival, which stays possible after the start. */
export function arrivalOpensAt({ routeStartsAt, scheduledDate, scheduledTime }: Start): Date {
  const start = routeStartsAt
    ? new Date(routeStartsAt)
    : parseScheduledAtUtc(scheduledDate, scheduledTime);
  return new Date(start.getTime() - arrivalWindowMs);
}

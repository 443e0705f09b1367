import type { ObserverTaskDisplayStatus } from "@quorvel/contract/observer";
import { observer } from "#/i18n/ru/mode/observer";
import type { ColorTokens } from "#/ui/theme";

const { feed } = observer;

const labels: Record<ObserverTaskDisplayStatus, string> = {
  available: feed.status_available,
  in_progress: feed.status_in_progress,
  completed: feed.status_completed,
};
export const statusLabel = (status: ObserverTaskDisplayStatus): string => labels[status];

export const statusColor = {
  available: "brandPrimary",
  in_progress: "info",
  completed: "success",
} as const satisfies Record<ObserverTaskDisplayStatus, keyof ColorTokens>;

/** The colour of a pin's badge. A pin without a badge is a task that can still be taken. */
export const statusBadgeColor = (
  colors: ColorTokens,
  status: ObserverTaskDisplayStatus,
): string | null => (status === "available" ? null : colors[statusColor[status]]);

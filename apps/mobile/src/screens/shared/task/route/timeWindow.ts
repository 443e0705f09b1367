import { fill } from "#/i18n/fill";
import { task_route } from "#/i18n/ru/task_route";

type Window = { windowFrom: string | null; windowTo: string | null };

/** When a point is open; nothing when the customer didn't say. */
export function timeWindow({ windowFrom: from, windowTo: to }: Window): string | undefined {
  if (from && to) return fill(task_route.window_both, { from, to });
  if (from) return fill(task_route.window_from, { from });
  return to ? fill(task_route.window_to, { to }) : undefined;
}

/** The same before the task is taken, in its shorter form. */
export function previewTimeWindow(window: Window): string {
  const { windowFrom: from, windowTo: to } = window;
  if (from && to) return `${from}–${to}`;
  return timeWindow(window) ?? task_route.preview_time_unspecified;
}

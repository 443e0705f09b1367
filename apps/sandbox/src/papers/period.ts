import type { CustomerDocumentsPeriod } from "@quorvel/contract";

const DAY_MS = 24 * 60 * 60_000;

/** Whether a time is in the period: "30d" means the last thirty days. */
export const isWithin = (period: CustomerDocumentsPeriod, at: string) =>
  period === "all" || Date.now() - Date.parse(at) < Number.parseInt(period, 10) * DAY_MS;

import type { TagTone } from "./kit/tagLooks";
import type { ColorToken } from "./theme";

type RiskZone = "green" | "yellow" | "red" | "blocked";

/** The user's record has the zone as free text. An unknown zone restricts nobody. */
export function normalizeRiskZone(value: string | null | undefined): RiskZone {
  return value === "yellow" || value === "red" || value === "blocked" ? value : "green";
}

export function isRestrictedZone(value: string | null | undefined): boolean {
  const zone = normalizeRiskZone(value);
  return zone === "red" || zone === "blocked";
}

/** The status plaque has no look of its own for a blocked account. */
export function plaqueZone(value: string | null | undefined): Exclude<RiskZone, "blocked"> {
  const zone = normalizeRiskZone(value);
  return zone === "blocked" ? "red" : zone;
}

const badgeColors = {
  green: "success",
  yellow: "info",
  red: "danger",
  blocked: "danger",
} as const satisfies Record<RiskZone, ColorToken & TagTone>;

/** The colour works for a text as well as for a `Tag`. */
export function riskZoneBadge(value: string | null | undefined, labels: Record<RiskZone, string>) {
  const zone = normalizeRiskZone(value);
  return { label: labels[zone], color: badgeColors[zone] };
}

import type { DefaultMode } from "@quorvel/contract/me";

/** The first route of each mode's stack; no other stack lists it. */
export const MODE_HOME_ROUTE = {
  customer: "Home",
  performer: "Tabs",
  observer: "Feed",
} as const satisfies Record<DefaultMode, string>;

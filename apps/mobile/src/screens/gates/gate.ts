import type { DefaultMode, MeResponse } from "@quorvel/contract/me";

/** What the user sees: one of the modes, or a screen that comes before them. */
export type Gate =
  "splash" | "signIn" | "blocked" | "waitlist" | "onboarding" | "modeChoice" | DefaultMode;

export function gateOf({
  isHydrating,
  user,
}: {
  isHydrating: boolean;
  user: MeResponse | null;
}): Gate {
  if (isHydrating) return "splash";
  if (!user) return "signIn";
  if (user.isBlocked) return "blocked";
  if (user.accessState === "waitlisted") return "waitlist";
  if (!user.onboardingCompletedAt) return "onboarding";
  return user.defaultMode ?? "modeChoice";
}

/*
 * Checks which gate `gateOf` picks for a table of users once hydration is over.
 */
import type { MeResponse } from "@quorvel/contract/me";
import { expect, it } from "vitest";
import { type Gate, gateOf } from "./gate";

/**
 * Passes every check before the mode, so a row changes just the fields it is about.
 */
const settled = { onboardingCompletedAt: "2026-03-02T09:00:00.000Z", defaultMode: "customer" };

// The last row meets two conditions at once: being blocked has to win over the waitlist.
it.each<[Gate, object | null]>([
  ["signIn", null],
  ["customer", settled],
  ["customer", { ...settled, isBlocked: null, accessState: "allowed" }],
  ["performer", { ...settled, defaultMode: "performer" }],
  ["modeChoice", { ...settled, defaultMode: null }],
  ["onboarding", { ...settled, onboardingCompletedAt: null }],
  ["waitlist", { accessState: "waitlisted", onboardingCompletedAt: null }],
  ["blocked", { ...settled, isBlocked: true, accessState: "waitlisted" }],
])("%s for %j", (gate, user) => {
  expect(gateOf({ isHydrating: false, user: user as MeResponse | null })).toBe(gate);
});

import type { MeResponse } from "@quorvel/contract/me";
import { useIdentityStatus } from "#/api/identity";
import { usePerformerWorkMode } from "#/api/performer";
import { effectiveWorkMode } from "../workMode";
import { passportCheck, selfieCheck, taxCheck } from "./checks";

export function useChecks(user: MeResponse) {
  const identity = useIdentityStatus().data;
  const state = usePerformerWorkMode().data;
  const passport = passportCheck(identity, user);
  // Without a network the work mode can't be read. The user's record covers the self-employed.
  const recorded = user.npdStatus === "registered" ? "self_employed" : null;
  const verifiedMode = state ? state.verifiedMode : recorded;
  const tax = taxCheck(effectiveWorkMode(state), verifiedMode, user.npdStatus);
  return {
    passport,
    tax,
    selfie: selfieCheck(user.firstKSelfiesPassed),
    /** Without these two a performer gets no tasks or no money. Undefined until it is known. */
    isMissing: passport.status !== "ok" || (state && tax.status !== "ok"),
  };
}

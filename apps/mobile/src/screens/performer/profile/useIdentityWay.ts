import type { MeResponse } from "@quorvel/contract/me";
import { useIdentityStatus } from "#/api/identity";
import { profile as texts } from "#/i18n/ru/mode/performer/profile";
import type { WorkingParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { isIdentityVerified } from "./checks";

/** Leads to the start of the identity check, or to its result. */
export function useIdentityWay(user: MeResponse) {
  const { navigate } = useStack<WorkingParams>();
  const identity = useIdentityStatus().data;
  const isStarted = Boolean(identity?.verification) || isIdentityVerified(identity, user);
  return {
    label: isStarted ? texts.identity_cta_status : texts.identity_cta_start,
    onPress: () => navigate(isStarted ? "IdentStatus" : "IdentIntro"),
    testID: "perf-profile-identity",
  };
}

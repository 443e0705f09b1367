import type { MeResponse } from "@quorvel/contract/me";
import { useIdentityStatus } from "#/api/identity";
import { profile as texts } from "#/i18n/ru/mode/performer/profile";
import type { WorkingParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { isIdentityVerified } from "./checks";

/** The way to proving who one is, or to what came of it. */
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

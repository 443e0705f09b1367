import type {
  BlockedStackParams,
  ModeChoiceStackParams,
  OnboardingStackParams,
  WaitlistStackParams,
} from "#/navigation/params";
import type { Routes } from "#/navigation/route";
import { screen } from "#/navigation/screen";
import { legalRoutes } from "./legalRoutes";
import { operatorMeasures, supportRoutes } from "./sharedRoutes";

/* The stacks between the sign-in and the three modes. */

export const onboardingRoutes: Routes<OnboardingStackParams> = {
  Name: screen(() => import("#/screens/onboarding/NameScreen"), "NameScreen"),
  PdnConsent: screen(() => import("#/screens/onboarding/PdnConsentScreen"), "PdnConsentScreen"),
  Terms: screen(() => import("#/screens/onboarding/TermsScreen"), "TermsScreen"),
  ModeChoice: screen(() => import("#/screens/onboarding/ModeChoiceScreen"), "ModeChoiceScreen"),
  ...legalRoutes,
};

/** For a user who has finished the onboarding but has no mode yet. */
export const modeChoiceRoutes: Routes<ModeChoiceStackParams> = {
  ModeChoice: onboardingRoutes.ModeChoice,
  ...legalRoutes,
};

export const blockedRoutes: Routes<BlockedStackParams> = {
  Blocked: screen(() => import("#/screens/gates/BlockedScreen"), "BlockedScreen"),
  OperatorMeasures: operatorMeasures,
  ...supportRoutes,
};

export const waitlistRoutes: Routes<WaitlistStackParams> = {
  Waitlist: screen(() => import("#/screens/gates/WaitlistScreen"), "WaitlistScreen"),
};

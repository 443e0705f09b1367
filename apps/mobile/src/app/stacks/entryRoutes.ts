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

/* The stacks that stand between the sign-in and the modes. */

export const onboardingRoutes: Routes<OnboardingStackParams> = {
  Name: screen(() => import("#/screens/onboarding/NameScreen"), "NameScreen"),
  PdnConsent: screen(() => import("#/screens/onboarding/PdnConsentScreen"), "PdnConsentScreen"),
  Terms: screen(() => import("#/screens/onboarding/TermsScreen"), "TermsScreen"),
  ModeChoice: screen(() => import("#/screens/onboarding/ModeChoiceScreen"), "ModeChoiceScreen"),
  ...legalRoutes,
};

/** For somebody who is through with the steps but is here for nothing yet. */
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

import { legalRoutes } from "./legalRoutes";
import type { BlockedStackParams, OnboardingStackParams, WaitlistStackParams } from "./params";
import type { Routes } from "./route";
import { screen } from "./screen";
import { operatorMeasures, supportRoutes } from "./sharedRoutes";

/* The stacks that stand between the sign-in and the modes. */

export const onboardingRoutes: Routes<OnboardingStackParams> = {
  Name: screen(() => import("../../screens/onboarding/NameScreen"), "NameScreen"),
  PdnConsent: screen(() => import("../../screens/onboarding/PdnConsentScreen"), "PdnConsentScreen"),
  Terms: screen(() => import("../../screens/onboarding/TermsScreen"), "TermsScreen"),
  ModeChoice: screen(() => import("../../screens/onboarding/ModeChoiceScreen"), "ModeChoiceScreen"),
  ...legalRoutes,
};

export const blockedRoutes: Routes<BlockedStackParams> = {
  Blocked: screen(() => import("../gates/BlockedScreen"), "BlockedScreen"),
  OperatorMeasures: operatorMeasures,
  ...supportRoutes,
};

export const waitlistRoutes: Routes<WaitlistStackParams> = {
  Waitlist: screen(() => import("../gates/WaitlistScreen"), "WaitlistScreen"),
};

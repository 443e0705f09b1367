import type {
  AuthStackParams,
  BlockedStackParams,
  OnboardingStackParams,
  WaitlistStackParams,
} from "./params";
import type { Routes } from "./route";
import { screen } from "./screen";
import { legalRoutes, operatorMeasures, supportRoutes } from "./sharedRoutes";

/* The stacks that stand before the modes. */

export const authRoutes: Routes<AuthStackParams> = {
  PhoneEntry: screen(() => import("../../screens/auth/PhoneEntryScreen"), "PhoneEntryScreen"),
  Otp: screen(() => import("../../screens/auth/OtpScreen"), "OtpScreen"),
  ...legalRoutes,
};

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

import { ruStrings } from "../../i18n/ruStrings";
import type {
  AuthStackParams,
  BlockedStackParams,
  OnboardingStackParams,
  WaitlistStackParams,
} from "./params";
import type { Routes } from "./route";
import { screen } from "./screen";
import { legalRoutes, operatorMeasures, supportRoutes } from "./sharedRoutes";
import { standIn } from "./standIn";

/** The stacks that stand before the modes. */

export const authRoutes: Routes<AuthStackParams> = {
  PhoneEntry: screen(() => import("../../screens/auth/PhoneEntryScreen"), "PhoneEntryScreen"),
  Otp: screen(() => import("../../screens/auth/OtpScreen"), "OtpScreen"),
  ...legalRoutes,
};

export const onboardingRoutes: Routes<OnboardingStackParams> = {
  Name: screen(() => import("../../screens/onboarding/NameScreen"), "NameScreen"),
  PdnConsent: standIn(ruStrings.onboard.pdn.title),
  Terms: standIn(ruStrings.onboard.terms.title),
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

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
  PhoneEntry: standIn(ruStrings.auth.phone.title),
  Otp: standIn(ruStrings.auth.otp.title),
  ...legalRoutes,
};

export const onboardingRoutes: Routes<OnboardingStackParams> = {
  Name: standIn(ruStrings.auth.name.title),
  PdnConsent: standIn(ruStrings.onboard.pdn.title),
  Terms: standIn(ruStrings.onboard.terms.title),
  ModeChoice: standIn(ruStrings.onboard.mode.title),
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

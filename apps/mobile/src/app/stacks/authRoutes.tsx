import { PhoneEntryScreen } from "../../screens/auth/PhoneEntryScreen";
import { legalRoutes } from "./legalRoutes";
import type { AuthStackParams } from "./params";
import type { Routes } from "./route";
import { screen } from "./screen";

export const authRoutes: Routes<AuthStackParams> = {
  // The first screen of all comes with the application itself.
  PhoneEntry: { screen: <PhoneEntryScreen /> },
  Otp: screen(() => import("../../screens/auth/OtpScreen"), "OtpScreen"),
  ...legalRoutes,
};

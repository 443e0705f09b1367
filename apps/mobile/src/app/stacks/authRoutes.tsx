import type { AuthStackParams } from "#/navigation/params";
import type { Routes } from "#/navigation/route";
import { screen } from "#/navigation/screen";
import { PhoneEntryScreen } from "#/screens/auth/PhoneEntryScreen";
import { legalRoutes } from "./legalRoutes";

export const authRoutes: Routes<AuthStackParams> = {
  // Not loaded separately, because it is the first screen that newcomers see.
  PhoneEntry: { screen: <PhoneEntryScreen /> },
  Otp: screen(() => import("#/screens/auth/OtpScreen"), "OtpScreen"),
  ...legalRoutes,
};

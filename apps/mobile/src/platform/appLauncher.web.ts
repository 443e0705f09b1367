/*
 * Answers launcher calls in a browser, where only the window's background colour has an effect.
 */
import type { AppLauncher } from "./appLauncher.types";

export const appLauncher: AppLauncher = {
  getInstallSource: async () => "sideload",
  setNavigationBarColor: () => {},
  setWindowBackgroundColor: (colour) => {
    document.documentElement.style.backgroundColor = colour;
  },
  openBatteryOptimizationSettings: async () => {},
};

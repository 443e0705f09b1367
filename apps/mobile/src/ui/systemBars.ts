import { appLauncher } from "#/platform/system/appLauncher";

/** Colours of Android's own bars; a light ground gets dark icons. */
export const setNavigationBarColor = (color: string, light: boolean): void =>
  appLauncher.setNavigationBarColor(color, light);

export const setWindowBackgroundColor = (color: string): void =>
  appLauncher.setWindowBackgroundColor(color);

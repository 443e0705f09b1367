import {
  ActivityAction,
  getApplicationIconAsync,
  openApplication,
  startActivityAsync,
} from "expo-intent-launcher";
import { NavigationBar } from "expo-navigation-bar";
import { shareAsync } from "expo-sharing";
import { setBackgroundColorAsync } from "expo-system-ui";
import { getInstallerPackageName } from "react-native-device-info";
import type { AppLauncher, InstallSource } from "./appLauncher.types";
import { openSettingsPage } from "./settingsPage";
import { system } from "./system";

const SHOPS: Partial<Record<string, InstallSource>> = {
  "com.android.vending": "play",
  "ru.vk.store": "rustore",
};

const isAndroid = system.os === "android";

export const appLauncher: AppLauncher = {
  async getInstallSource() {
    if (!isAndroid) return "sideload";
    const installer = await getInstallerPackageName().catch(() => "");
    return SHOPS[installer] ?? "sideload";
  },

  // The bar is transparent and shows the window's colour. `setStyle` takes the colour of its icons,
  // although the library's documentation says otherwise.
  setNavigationBarColor(_colour, light) {
    if (isAndroid) NavigationBar.setStyle(light ? "dark" : "light");
  },

  setWindowBackgroundColor(colour) {
    if (isAndroid) void setBackgroundColorAsync(colour).catch(() => {});
  },

  async openBatteryOptimizationSettings() {
    try {
      await startActivityAsync(ActivityAction.IGNORE_BATTERY_OPTIMIZATION_SETTINGS);
    } catch {
      await openSettingsPage();
    }
  },

  // No library tells whether an application is installed, but a missing one's icon fails to load.
  isAppInstalled: async (packageName) =>
    isAndroid &&
    getApplicationIconAsync(packageName).then(
      () => true,
      () => false,
    ),

  async launchAppByPackage(packageName) {
    if (!isAndroid) return false;
    try {
      openApplication(packageName);
      return true;
    } catch {
      return false;
    }
  },

  sharePdf: (uri, title) =>
    shareAsync(uri, { mimeType: "application/pdf", UTI: "com.adobe.pdf", dialogTitle: title }),
};

import { files } from "../storage/files";
import type { AppLauncher } from "./appLauncher.types";

export const appLauncher: AppLauncher = {
  getInstallSource: async () => "sideload",
  setNavigationBarColor: (_, light) => {
    // What a browser draws itself: scroll bars, fields that it filled in.
    document.body.style.colorScheme = light ? "light" : "dark";
  },
  setWindowBackgroundColor: (colour) => {
    // On a wide window the body is as narrow as a phone; the page around it keeps its own colour.
    document.body.style.backgroundColor = colour;
  },
  openBatteryOptimizationSettings: async () => {},
  isAppInstalled: async () => false,
  launchAppByPackage: async () => false,
  // A browser hands a document over by saving it.
  async sharePdf(uri, title) {
    const link = document.createElement("a");
    link.href = await files.displayUri(uri);
    link.download = `${title}.pdf`;
    link.click();
  },
};

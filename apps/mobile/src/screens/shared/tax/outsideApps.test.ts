import { beforeEach, expect, test, vi } from "vitest";
import { detectInstalledBanks, openMoyNalog } from "./outsideApps";

const phone = vi.hoisted(() => ({
  os: "android",
  /** Packages on Android, schemes on iOS. */
  installed: [] as string[],
  opened: [] as string[],
}));
vi.mock("#/platform/system/system", () => ({ system: phone }));
vi.mock("#/platform/system/appLauncher", () => ({
  appLauncher: {
    isAppInstalled: async (name: string) => phone.installed.includes(name),
    launchAppByPackage: async (name: string) => {
      if (!phone.installed.includes(name)) return false;
      phone.opened.push(name);
      return true;
    },
  },
}));
vi.mock("#/platform/system/openLink", () => ({
  canOpenLink: async (address: string) => phone.installed.includes(address),
  openInOtherApp: async (address: string) => void phone.opened.push(address),
  openLink: (address: string) => void phone.opened.push(address),
}));

beforeEach(() => void Object.assign(phone, { os: "android", installed: [], opened: [] }));

test.each([
  ["android", ["com.gnivts.selfemployed"], "com.gnivts.selfemployed"],
  ["android", [], "https://play.google.com/store/apps/details?id=com.gnivts.selfemployed"],
  ["ios", ["moynalog://"], "moynalog://"],
  ["ios", [], "https://apps.apple.com/ru/app/id1437518854"],
])("on %s with %j, the tax service's application opens by %s", async (os, installed, way) => {
  Object.assign(phone, { os, installed });
  await openMoyNalog();
  expect(phone.opened).toEqual([way]);
});

test("finds the banks of this phone", async () => {
  phone.installed = ["ru.vtb24.mobileandroid.new", "ru.sberbankmobile", "com.other"];
  expect(await detectInstalledBanks()).toEqual(new Set(["sber", "vtb"]));
});

import { appLauncher } from "#/platform/system/appLauncher";
import { canOpenLink, openInOtherApp, openLink } from "#/platform/system/openLink";
import { system } from "#/platform/system/system";

/*
 * Applications in which users register as self-employed. Failures aren't shown: at worst nothing
 * opens, or the application's page in the store.
 */

/** In the order in which they are offered. The build has to list the packages, too. */
export const BANK_APPS = [
  { id: "sber", name: "Сбер", androidPackage: "ru.sberbankmobile" },
  { id: "tbank", name: "Т-Банк", androidPackage: "com.idamob.tinkoff.android" },
  { id: "alfa", name: "Альфа", androidPackage: "ru.alfabank.mobile.android" },
  { id: "vtb", name: "ВТБ", androidPackage: "ru.vtb24.mobileandroid.new" },
] as const;

type BankApp = (typeof BANK_APPS)[number];
export type BankId = BankApp["id"];

export async function detectInstalledBanks(): Promise<Set<BankId>> {
  const answers = await Promise.all(
    BANK_APPS.map(async ({ id, androidPackage }) =>
      (await appLauncher.isAppInstalled(androidPackage)) ? [id] : [],
    ),
  );
  return new Set(answers.flat());
}

export async function openBankApp({ androidPackage }: BankApp): Promise<void> {
  await appLauncher.launchAppByPackage(androidPackage);
}

const MOY_NALOG = {
  androidPackage: "com.gnivts.selfemployed",
  scheme: "moynalog://",
  appStore: "https://apps.apple.com/ru/app/id1437518854",
};

/** Opens the tax service's application for the self-employed, or its page in the store. */
export async function openMoyNalog(): Promise<void> {
  const { androidPackage, scheme, appStore } = MOY_NALOG;
  if (system.os === "android") {
    if (await appLauncher.launchAppByPackage(androidPackage)) return;
    openLink(`https://play.google.com/store/apps/details?id=${androidPackage}`);
  } else if (await canOpenLink(scheme)) {
    await openInOtherApp(scheme).catch(() => openLink(appStore));
  } else {
    openLink(appStore);
  }
}

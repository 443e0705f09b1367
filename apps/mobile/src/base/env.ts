import { QUORVEL_SCAN_ORIGINS } from "@quorvel/contract/scan";
import { version } from "../../package.json";

/**
 * The application's only configuration, fixed when it is built. The build itself refuses missing
 * and malformed values, so nothing here needs a check. Each setting is written out in full because
 * the bundler replaces only whole `process.env` expressions.
 */
export const ENV = {
  /** Root of every request; ends in "/api/v1". The preview gives only a path on its own server. */
  apiBaseUrl: absolute(process.env.EXPO_PUBLIC_API_BASE_URL ?? ""),
  appVersion: version,
  /** Empty: crash reporting is off. */
  crashReportEndpoint: process.env.EXPO_PUBLIC_CRASH_REPORT_ENDPOINT ?? "",
  /** "production" is the live service; "staging", "development" and others are not. */
  appEnv: process.env.EXPO_PUBLIC_APP_ENV ?? "production",
  yandexMapkitApiKey: process.env.EXPO_PUBLIC_YANDEX_MAPKIT_API_KEY ?? "",
  /** "rustore" or "fcm"; empty chooses by the shop that installed the application. */
  pushProvider: process.env.EXPO_PUBLIC_PUSH_PROVIDER ?? "",
  /** The web front end whose links every build opens. `app.config` names its host to the phones. */
  webOrigin: QUORVEL_SCAN_ORIGINS.prod,
  /**
   * The name that the acquiring bank's payment pages share: "bank" for pay.bank.ru and bank.com.
   * Empty: crash reports take every https address for such a page.
   */
  paymentHost: process.env.EXPO_PUBLIC_PAYMENT_HOST ?? "",
} as const;

export const isProd = ENV.appEnv === "production";
export const APP_CONTOUR = isProd ? "prod" : "demo";

function absolute(address: string): string {
  return address.startsWith("/") ? `${globalThis.location.origin}${address}` : address;
}

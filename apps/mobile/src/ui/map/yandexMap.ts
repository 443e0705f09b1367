import { ENV } from "#/base/env";
import { mapSdk } from "#/platform/map/mapSdk";
import { crash } from "#/platform/system/crash";

/** Where a map opens when nothing better is known. */
export const TVER_CENTER = { lat: 56.8587, lon: 35.9176, zoom: 12 };

let started = false;

/** Starts the map library once a process. Nothing waits for it, and without it maps stay empty. */
export function initYandexMap(): void {
  if (started) return;
  started = true;
  void start();
}

async function start(): Promise<void> {
  await attempt("setLocale", () => mapSdk.setLocale("ru_RU"));
  await attempt("init", () => mapSdk.init(ENV.yandexMapkitApiKey));
}

async function attempt(step: "setLocale" | "init", run: () => Promise<void>): Promise<void> {
  try {
    await run();
  } catch (error) {
    console.warn(`[yandex-map] ${step} failed`, error);
    crash.report(error, { tags: { source: `yandex-map.${step}` } });
  }
}

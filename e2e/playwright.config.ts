import { defineConfig } from "@playwright/test";
import { ensureChromium } from "../scripts/chromium.mjs";

export default defineConfig({
  outputDir: "../.cache/scenarios",
  // These scenarios play only on a phone.
  testIgnore: "phone/**",
  globalSetup: "./buildPreview.ts",
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  // A single failure on a busy machine is no fault; the summary still lists second tries.
  retries: process.env.CI ? 1 : 0,
  // Each worker runs a browser of many processes, and more of them would slow each other down.
  workers: "50%",
  timeout: 90_000,
  expect: { timeout: 20_000 },
  reporter: "list",
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    locale: "ru-RU",
    timezoneId: "Europe/Moscow",
    geolocation: { latitude: 56.8587, longitude: 35.9176 },
    permissions: ["geolocation", "camera", "microphone", "notifications", "clipboard-read"],
    actionTimeout: 20_000,
    // Recording would take a third of a run's time. Turn it on with `--trace on`.
    trace: "off",
    launchOptions: {
      executablePath: ensureChromium(),
      args: ["--use-fake-device-for-media-stream", "--use-fake-ui-for-media-stream"],
    },
  },
});

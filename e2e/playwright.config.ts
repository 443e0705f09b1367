import { defineConfig } from "@playwright/test";
import { ensureChromium } from "../scripts/chromium.mjs";

export default defineConfig({
  outputDir: "../.cache/scenarios",
  // Scenarios that only a phone can play.
  testIgnore: "phone/**",
  globalSetup: "./buildPreview.ts",
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  // One stutter of a shared machine is no fault; the summary still names who needed a second try.
  retries: process.env.CI ? 1 : 0,
  // Each one is a browser of many processes: more of them only slow each other down.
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
    // Recording takes a third of the time: ask for it with `--trace on`.
    trace: "off",
    launchOptions: {
      executablePath: ensureChromium(),
      args: ["--use-fake-device-for-media-stream", "--use-fake-ui-for-media-stream"],
    },
  },
});

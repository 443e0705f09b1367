/*
 * Feeds plain objects to the setting checks: good settings must give the right `production` flag,
 * and bad ones must throw an error that names the setting. The last test loads the real
 * application config under a stubbed environment and compares its link host with the contract's
 * scan origin.
 */
import { QUORVEL_SCAN_ORIGINS } from "@quorvel/contract/scan";
import { afterEach, expect, test, vi } from "vitest";
import { checkPhoneSettings, checkSettings } from "./buildSettings.js";

const live = { EXPO_PUBLIC_API_BASE_URL: "https://api.example.ru/api/v1" };
/**
 * Isn't a UUID, so the pattern refuses it, and it is easy to find in a message that repeats it.
 */
const secret = "0b7c1f6e-not-a-key";

afterEach(() => vi.unstubAllEnvs());

test.each([
  ["the live service", live, true],
  ["the demo", { ...live, EXPO_PUBLIC_APP_ENV: "staging" }, false],
  [
    "a local server",
    { EXPO_PUBLIC_API_BASE_URL: "http://10.0.2.2:4100/api/v1", EXPO_PUBLIC_APP_ENV: "development" },
    false,
  ],
  [
    "the preview",
    { EXPO_PUBLIC_API_BASE_URL: "/api/v1", EXPO_PUBLIC_APP_ENV: "development" },
    false,
  ],
])("a build for %s passes", (_, env, production) => {
  expect(checkSettings(env)).toEqual({ production });
});

// The address is checked before the optional settings. Without EXPO_PUBLIC_APP_ENV a build counts
// as production, so the http address and the bare path get past the first pattern and fail for
// lack of https. An empty EXPO_PUBLIC_APP_ENV isn't production, and its own pattern refuses it.
test.each([
  [{}, "EXPO_PUBLIC_API_BASE_URL is missing"],
  [{ EXPO_PUBLIC_API_BASE_URL: "" }, "EXPO_PUBLIC_API_BASE_URL is missing"],
  [
    { EXPO_PUBLIC_API_BASE_URL: "https://api.example.ru/api/v1/" },
    "EXPO_PUBLIC_API_BASE_URL is malformed",
  ],
  [{ EXPO_PUBLIC_API_BASE_URL: "api.example.ru/api/v1" }, "EXPO_PUBLIC_API_BASE_URL is malformed"],
  [{ EXPO_PUBLIC_API_BASE_URL: "http://api.example.ru/api/v1" }, "needs https"],
  [{ EXPO_PUBLIC_API_BASE_URL: "/api/v1" }, "needs https"],
  [{ ...live, EXPO_PUBLIC_APP_ENV: "" }, "EXPO_PUBLIC_APP_ENV is malformed"],
  [{ ...live, EXPO_PUBLIC_PUSH_PROVIDER: "apns" }, "EXPO_PUBLIC_PUSH_PROVIDER is malformed"],
])("%o stops the build", (env, message) => {
  expect(() => checkSettings(env)).toThrow(message);
});

test("a malformed map key is named without being shown", () => {
  const check = () => checkSettings({ ...live, EXPO_PUBLIC_YANDEX_MAPKIT_API_KEY: secret });
  expect(check).toThrow("EXPO_PUBLIC_YANDEX_MAPKIT_API_KEY is malformed");
  expect(check).not.toThrow(secret);
});

test("a phone needs the server's whole address", () => {
  expect(() => checkPhoneSettings({ EXPO_PUBLIC_API_BASE_URL: "/api/v1" })).toThrow(
    "whole address",
  );
  expect(() => checkPhoneSettings(live)).not.toThrow();
});

test("the phone opens the links of the web front end that the application knows", async () => {
  // The config checks `process.env` as soon as it loads, so the stub must come before the import.
  vi.stubEnv("EXPO_PUBLIC_API_BASE_URL", live.EXPO_PUBLIC_API_BASE_URL);
  const { default: config } = await import("./app.config.js");
  const { host } = new URL(QUORVEL_SCAN_ORIGINS.prod);
  expect(config.android?.intentFilters?.[0]?.data).toContainEqual({ scheme: "https", host });
  expect(config.ios?.associatedDomains).toEqual([`applinks:${host}`]);
});

/**
 * Checks a build's settings (EXPO_PUBLIC_…) first, so that a wrong one stops the build and not the
 * finished application. This file is JavaScript because the bundler loads it without compiling it.
 */

/** @type {[name: string, pattern: RegExp, expected: string][]} */
const optional = [
  ["EXPO_PUBLIC_APP_ENV", /^[a-z][a-z0-9-]*$/, 'a name such as "production" or "staging"'],
  ["EXPO_PUBLIC_CRASH_REPORT_ENDPOINT", /^(https?:\/\/\S+)?$/, "an http(s) address, or empty"],
  [
    "EXPO_PUBLIC_YANDEX_MAPKIT_API_KEY",
    /^([0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12})?$/i,
    "a UUID, or empty",
  ],
  ["EXPO_PUBLIC_PAYMENT_HOST", /^[a-z0-9-]*$/, 'a name without dots, such as "bank", or empty'],
  ["EXPO_PUBLIC_PUSH_PROVIDER", /^(fcm|rustore)?$/, '"fcm", "rustore" or empty'],
];

/** Expo shows an error of this name without its stack. */
class ConfigError extends Error {
  /** @override */
  name = "ConfigError";
}

/** @param {Record<string, string | undefined>} env */
function checkSettings(env) {
  const address = env.EXPO_PUBLIC_API_BASE_URL;
  if (!address) {
    throw new ConfigError(
      "EXPO_PUBLIC_API_BASE_URL is missing: set it to the address of the marketplace's API, " +
        'such as "https://api.example.ru/api/v1".',
    );
  }
  if (!/^(https?:\/\/[^\s/?#]+)?\/api\/v1$/.test(address)) {
    throw new ConfigError(
      `EXPO_PUBLIC_API_BASE_URL is malformed: "${address}" is no http(s) address ending in "/api/v1".`,
    );
  }
  const production = (env.EXPO_PUBLIC_APP_ENV ?? "production") === "production";
  if (production && !address.startsWith("https://")) {
    throw new ConfigError(
      `EXPO_PUBLIC_API_BASE_URL is malformed: a production build needs https, not "${address}". ` +
        "For any other build set EXPO_PUBLIC_APP_ENV.",
    );
  }
  for (const [name, pattern, expected] of optional) {
    const value = env[name];
    // The map's key is a secret, so the message doesn't repeat the value.
    if (value !== undefined && !pattern.test(value))
      throw new ConfigError(`${name} is malformed: expected ${expected}.`);
  }
  return { production };
}

/**
 * In a browser, a path such as "/api/v1" is enough. A phone needs the host as well.
 * @param {Record<string, string | undefined>} env
 */
function checkPhoneSettings(env) {
  if (env.EXPO_PUBLIC_API_BASE_URL?.startsWith("/")) {
    throw new ConfigError(
      "EXPO_PUBLIC_API_BASE_URL is malformed: a phone needs the whole address, with the host.",
    );
  }
}

module.exports = { checkSettings, checkPhoneSettings };

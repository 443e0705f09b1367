const path = require("node:path");
const { getDefaultConfig } = require("expo/metro-config");
const { checkPhoneSettings } = require("./buildSettings");

const config = getDefaultConfig(__dirname);

/** Another page to bundle in place of the application (see scripts/bundle.mjs). */
const { QUORVEL_ENTRY } = process.env;
const otherEntry = QUORVEL_ENTRY && path.join(__dirname, "../..", QUORVEL_ENTRY);

/** Settings are written into the compiled files, so files compiled with others must not be reused. */
const settings = Object.entries(process.env).filter(([name]) => name.startsWith("EXPO_PUBLIC_"));

module.exports = {
  ...config,
  cacheVersion: JSON.stringify([config.cacheVersion, settings.sort()]),
  watchFolders: [...(config.watchFolders ?? []), ...(otherEntry ? [path.dirname(otherEntry)] : [])],
  resolver: {
    ...config.resolver,
    /** @type {import("@expo/metro/metro-resolver").CustomResolver} */
    resolveRequest(context, name, platform) {
      if (platform !== "web") checkPhoneSettings(process.env);
      if (otherEntry && /(^|\/)src\/app\/entry(\.ts)?$/.test(name)) {
        return { type: "sourceFile", filePath: otherEntry };
      }
      return (config.resolver?.resolveRequest ?? context.resolveRequest)(context, name, platform);
    },
  },
};

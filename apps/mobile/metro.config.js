const path = require("node:path");
const { getDefaultConfig } = require("expo/metro-config");
const { checkPhoneSettings } = require("./buildSettings");

const config = getDefaultConfig(__dirname);

/** The entry file of another page to bundle instead of the application (see scripts/bundle.mjs). */
const { QUORVEL_ENTRY } = process.env;
const otherEntry = QUORVEL_ENTRY && path.join(__dirname, "../..", QUORVEL_ENTRY);

/** Compiled files contain the settings, so other settings need a cache of their own. */
const settings = Object.entries(process.env).filter(([name]) => name.startsWith("EXPO_PUBLIC_"));

const transformer = /** @type {{ minifierConfig: { output: object } }} */ (config.transformer);
const { minifierConfig } = transformer;
const importModule = "expo/internal/async-require-module";
const browserImport = path.join(__dirname, "browserImport.js");
const emptyModule = /** @type {string} */ (config.resolver?.emptyModulePath);

module.exports = {
  ...config,
  transformer: {
    ...transformer,
    // A module runs only when something from it is first used, so the first screen shows sooner.
    getTransformOptions: async () => ({
      transform: { experimentalImportSupport: true, inlineRequires: true },
    }),
    // Scripts are served as UTF-8, where a Russian letter takes a third of its escaped form's size.
    minifierConfig: {
      ...minifierConfig,
      output: { ...minifierConfig.output, ascii_only: false },
    },
  },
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
      if (
        platform === "web" &&
        name === importModule &&
        context.originModulePath !== browserImport
      ) {
        return { type: "sourceFile", filePath: browserImport };
      }
      // Leave out the validation library's messages in fifty languages: only developers see them.
      if (name === "../locales/index.js" && context.originModulePath.includes("/zod/")) {
        return { type: "sourceFile", filePath: emptyModule };
      }
      // Every animated view would load the manager of entering and exiting animations, which delays
      // a phone's first screen. The library's own animations (`FadeIn` and the like) load it
      // themselves. A plain function as `entering`, `exiting` or `layout` doesn't, and would crash
      // the application.
      if (name === "../layoutReanimation/animationsManager" && platform !== "web") {
        return { type: "empty" };
      }
      // The crash reports' library contains a screen recorder, which we never start.
      if (/^@sentry-internal\/replay/.test(name)) return { type: "empty" };
      // Metro treats a re-export as a `require()`, for which this package has a second copy of its
      // code. Without this line, the bundle would contain both.
      const asked = name === "@sentry/core" ? { ...context, isESMImport: true } : context;
      return (config.resolver?.resolveRequest ?? context.resolveRequest)(asked, name, platform);
    },
  },
};

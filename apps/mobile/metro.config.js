const path = require("node:path");
const { getDefaultConfig } = require("expo/metro-config");
const { checkPhoneSettings } = require("./buildSettings");

const config = getDefaultConfig(__dirname);

/** Another page to bundle in place of the application (see scripts/bundle.mjs). */
const { QUORVEL_ENTRY } = process.env;
const otherEntry = QUORVEL_ENTRY && path.join(__dirname, "../..", QUORVEL_ENTRY);

/** Settings are written into the compiled files, so files compiled with others must not be reused. */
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
    // A module runs when something of it is first used, which brings the first screen forward.
    getTransformOptions: async () => ({
      transform: { experimentalImportSupport: true, inlineRequires: true },
    }),
    // Every script is served as UTF-8, in which a Russian letter takes a third of its escaped form.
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
      // Fifty languages of messages that only a developer ever reads.
      if (name === "../locales/index.js" && context.originModulePath.includes("/zod/")) {
        return { type: "sourceFile", filePath: emptyModule };
      }
      // Every animated view would set up what moves views as they come and go, and a phone's first
      // screen would wait for it. The library's own movements (`FadeIn` and the like) bring it along.
      // A plain function as `entering`, `exiting` or `layout` would not, and end the application.
      if (name === "../layoutReanimation/animationsManager" && platform !== "web") {
        return { type: "empty" };
      }
      // The recorder of screens that comes with the crash reports: nobody starts it.
      if (/^@sentry-internal\/replay/.test(name)) return { type: "empty" };
      // Metro takes an import that is only passed on for a `require()`, and for that the crash
      // reports' core has a second copy of itself.
      const asked = name === "@sentry/core" ? { ...context, isESMImport: true } : context;
      return (config.resolver?.resolveRequest ?? context.resolveRequest)(asked, name, platform);
    },
  },
};

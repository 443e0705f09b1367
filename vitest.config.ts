import { join } from "node:path";
import { configDefaults, defineConfig } from "vitest/config";

const inDocument = "**/*.dom.test.{ts,tsx}";

/** Logic runs with the browser twins of the platform layer, so no phone library needs a mock. */
export default defineConfig({
  resolve: {
    alias: {
      "react-native": "react-native-web",
      "#": join(import.meta.dirname, "apps/mobile/src"),
    },
    extensions: [".web.ts", ".web.tsx", ".ts", ".tsx", ".mjs", ".js", ".json"],
  },
  define: { __DEV__: "true" },
  test: {
    // Many files load the application within their first test, which a busy machine does slowly.
    testTimeout: 30_000,
    hookTimeout: 30_000,
    maxWorkers: "50%",
    // A browser document takes longer to set up than most files to run: only those get one that
    // ask for it by their name.
    projects: [
      {
        extends: true,
        test: {
          name: "plain",
          include: ["**/*.test.{ts,tsx}"],
          exclude: [...configDefaults.exclude, inDocument],
          environment: "node",
        },
      },
      {
        extends: true,
        test: { name: "in a document", include: [inDocument], environment: "jsdom" },
      },
    ],
  },
});

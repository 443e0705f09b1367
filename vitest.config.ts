import { defineConfig } from "vitest/config";

/** Logic runs with the browser twins of the platform layer, so no phone library needs a mock. */
export default defineConfig({
  resolve: {
    alias: { "react-native": "react-native-web" },
    extensions: [".web.ts", ".web.tsx", ".ts", ".tsx", ".mjs", ".js", ".json"],
  },
  define: { __DEV__: "true" },
  test: {
    // Many files load the application within their first test, which a busy machine does slowly.
    testTimeout: 30_000,
    hookTimeout: 30_000,
    maxWorkers: "50%",
    projects: [
      {
        extends: true,
        test: {
          name: "application",
          include: ["apps/mobile/**/*.test.{ts,tsx}"],
          environment: "jsdom",
        },
      },
      {
        extends: true,
        test: {
          name: "server and rules",
          include: ["{contract,apps/sandbox,scripts}/**/*.test.ts"],
          environment: "node",
        },
      },
    ],
  },
});

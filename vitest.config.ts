import { defineConfig } from "vitest/config";

/** Logic runs with the browser twins of the platform layer, so no phone library needs a mock. */
export default defineConfig({
  resolve: {
    alias: { "react-native": "react-native-web" },
    extensions: [".web.ts", ".web.tsx", ".ts", ".tsx", ".mjs", ".js", ".json"],
  },
  define: { __DEV__: "true" },
  test: {
    include: ["{contract,apps,scripts}/**/*.test.{ts,tsx}"],
    environment: "jsdom",
  },
});

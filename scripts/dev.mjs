/** Runs the application with live reload, next to a sandbox of its own. */
import { spawn } from "node:child_process";
import { createServer } from "node:net";
import { join } from "node:path";
import { ensureInstalled, root } from "./install.mjs";

ensureInstalled();
const { tsImport } = await import("tsx/esm/api");
const { openSandbox } = await tsImport("../apps/sandbox/src/open.ts", import.meta.url);
const sandbox = await openSandbox({});

const expo = spawn(
  process.execPath,
  [
    join(root, "node_modules/expo/bin/cli"),
    "start",
    "--web",
    "--port",
    String(await freePort(8081)),
  ],
  {
    cwd: join(root, "apps/mobile"),
    // With a pipe, Expo doesn't draw its menu for phones.
    stdio: ["ignore", "pipe", "inherit"],
    env: {
      ...process.env,
      BROWSER: "none",
      EXPO_PUBLIC_API_BASE_URL: `${sandbox.url}/api/v1`,
      EXPO_PUBLIC_APP_ENV: "development",
      EXPO_NO_DEPENDENCY_VALIDATION: "1",
      EXPO_NO_TELEMETRY: "1",
    },
  },
);
expo.stdout.pipe(process.stdout);
expo.on("exit", (code) => process.exit(code ?? 0));
process.on("exit", () => expo.kill());
for (const signal of ["SIGINT", "SIGTERM"]) process.on(signal, () => process.exit());

/**
 * The first free port from the wanted one on.
 * @param {number} wanted
 * @returns {Promise<number>}
 */
function freePort(wanted) {
  return new Promise((resolve, reject) => {
    const probe = createServer();
    probe.on("error", (/** @type {NodeJS.ErrnoException} */ error) => {
      if (error.code === "EADDRINUSE" && wanted < 65_535) resolve(freePort(wanted + 1));
      else reject(error);
    });
    probe.listen(wanted, () => probe.close(() => resolve(wanted)));
  });
}

/** The application with live reload, asking a sandbox on a port of its own. */
import { spawn } from "node:child_process";
import { join } from "node:path";
import { ensureInstalled, root } from "./install.mjs";
import { freePort, runSandbox } from "./sandbox.mjs";

ensureInstalled();
const [port, pagePort] = [await freePort(4100), await freePort(8081)];
const sandbox = runSandbox(["--port", String(port)]);
const expo = spawn(
  process.execPath,
  [join(root, "node_modules/expo/bin/cli"), "start", "--web", "--port", String(pagePort)],
  {
    cwd: join(root, "apps/mobile"),
    stdio: "inherit",
    env: {
      ...process.env,
      EXPO_PUBLIC_API_BASE_URL: `http://127.0.0.1:${port}/api/v1`,
      EXPO_PUBLIC_APP_ENV: "development",
      EXPO_NO_DEPENDENCY_VALIDATION: "1",
      EXPO_NO_TELEMETRY: "1",
    },
  },
);
expo.on("exit", (code) => {
  sandbox.kill();
  process.exit(code ?? 0);
});
sandbox.on("exit", () => expo.kill());

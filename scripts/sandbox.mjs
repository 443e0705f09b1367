import { spawn } from "node:child_process";
import { createServer } from "node:net";
import { root } from "./install.mjs";

/**
 * Runs the sandbox and hands the signals that end this process on to it.
 * @param {string[]} args
 */
export function runSandbox(args) {
  const child = spawn(process.execPath, ["--import", "tsx", "apps/sandbox/src/main.ts", ...args], {
    cwd: root,
    stdio: "inherit",
  });
  process.on("SIGINT", () => child.kill("SIGINT"));
  process.on("SIGTERM", () => child.kill("SIGTERM"));
  return child;
}

/**
 * The first free port from the wanted one on.
 * @param {number} wanted
 * @returns {Promise<number>}
 */
export function freePort(wanted) {
  return new Promise((resolve, reject) => {
    const probe = createServer();
    probe.on("error", (/** @type {NodeJS.ErrnoException} */ error) => {
      if (error.code === "EADDRINUSE" && wanted < 65_535) resolve(freePort(wanted + 1));
      else reject(error);
    });
    probe.listen(wanted, "127.0.0.1", () => probe.close(() => resolve(wanted)));
  });
}

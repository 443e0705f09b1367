/*
 * Finds a Chromium executable and returns its path to importers, or prints it when run as a
 * script. A failed search leads to an installation only for root on a machine with apt-get, and
 * then the search runs again. That second search, not apt-get's exit status, decides between a
 * path and an error.
 */
import { spawnSync } from "node:child_process";
import { accessSync, constants } from "node:fs";
import { delimiter, join } from "node:path";
import { stop } from "./install.mjs";

const names = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];
const elsewhere = [
  "/Applications/Chromium.app/Contents/MacOS/Chromium",
  "/Applications/Google Chrome.app/Contents/MacOS/Google Chrome",
];

/** The browser for scenarios and measurements: CHROMIUM_PATH, or else the first one on PATH. */
function findChromium() {
  // Taken as it is, without the test for an executable that the other candidates go through.
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  const folders = (process.env.PATH ?? "").split(delimiter);
  // The name counts before the folder: `chromium` in the last folder of PATH wins over
  // `google-chrome` in the first.
  const places = names.flatMap((name) => folders.map((folder) => join(folder, name)));
  return [...places, ...elsewhere].find(isExecutable);
}

/** Finds Chromium, or installs Debian's package where this user may. */
export function ensureChromium() {
  const found = findChromium();
  if (found) return found;
  // Windows has no `getuid`, so the optional call gives undefined there. Without apt-get,
  // `spawnSync` doesn't throw but leaves `status` null.
  if (process.getuid?.() === 0 && spawnSync("apt-get", ["--version"]).status === 0) {
    console.log("Installing Chromium…");
    for (const step of [["update"], ["install", "-y", "chromium"]]) {
      spawnSync("apt-get", ["-qq", ...step], {
        env: { ...process.env, DEBIAN_FRONTEND: "noninteractive" },
        stdio: ["ignore", "ignore", "inherit"],
      });
    }
  }
  const installed = findChromium();
  if (installed) return installed;
  throw new Error(
    "No Chromium found: install it (Debian: apt-get install chromium) or set CHROMIUM_PATH.",
  );
}

function isExecutable(path) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

if (process.argv[1] === import.meta.filename) {
  try {
    console.log(ensureChromium());
  } catch (/** @type {any} */ error) {
    stop(error.message);
  }
}

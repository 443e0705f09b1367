import { spawnSync } from "node:child_process";
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { fileURLToPath } from "node:url";

/** Found without `import.meta.dirname`: an old Node.js must get as far as being told its age. */
export const root = join(fileURLToPath(import.meta.url), "../..");

/** Installs the packages when one that the lock file names is missing or has another version. */
export function ensureInstalled() {
  const [major, minor] = process.versions.node.split(".").map(Number);
  if (major < 20 || (major === 20 && minor < 19)) {
    stop(`Node.js 20.19 or newer is needed, this is ${process.versions.node}.`);
  }
  if (isInstalled()) return;
  console.log("Installing packages (a minute or two, once)…");
  const npm = process.platform === "win32" ? "npm.cmd" : "npm";
  const { status } = spawnSync(npm, ["ci", "--no-audit", "--no-fund", "--loglevel=error"], {
    cwd: root,
    stdio: "inherit",
    shell: process.platform === "win32",
  });
  if (status !== 0) stop("The packages could not be installed: see npm's message above.");
}

function isInstalled() {
  const wanted = readPackages("package-lock.json");
  const present = readPackages("node_modules/.package-lock.json");
  return Object.entries(wanted).every(
    ([path, { version, optional }]) =>
      !path.includes("node_modules/") || optional || present[path]?.version === version,
  );
}

/** @returns {Record<string, {version?: string, optional?: boolean}>} */
function readPackages(file) {
  try {
    return JSON.parse(readFileSync(join(root, file), "utf8")).packages;
  } catch {
    return {};
  }
}

/** @returns {never} */
export function stop(message) {
  console.error(message);
  process.exit(1);
}

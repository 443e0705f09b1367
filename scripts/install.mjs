import { spawnSync } from "node:child_process";
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { fileURLToPath } from "node:url";

/** An old Node.js lacks `import.meta.dirname`, and must get as far as the message about its age. */
export const root = join(fileURLToPath(import.meta.url), "../..");

/** Installs the packages when one that the lock file names is missing or has another version. */
export function ensureInstalled() {
  const [major, minor] = process.versions.node.split(".").map(Number);
  if (major < 20 || (major === 20 && minor < 19)) {
    stop(`Node.js 20.19 or newer is needed, this is ${process.versions.node}.`);
  }
  if (isInstalled()) return;
  console.log("Installing packages (a minute or two, once)…");
  npm(["ci"], root) || stop("The packages could not be installed: see npm's message above.");
}

/**
 * @param {"inherit" | "ignore"} [output] npm says in any case what went wrong
 * @returns {boolean} whether it went well
 */
export function npm(args, cwd, output = "inherit") {
  const isWindows = process.platform === "win32";
  const quiet = ["--no-audit", "--no-fund", "--loglevel=error"];
  const { status } = spawnSync(isWindows ? "npm.cmd" : "npm", [...args, ...quiet], {
    cwd,
    stdio: ["inherit", output, "inherit"],
    shell: isWindows,
  });
  return status === 0;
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

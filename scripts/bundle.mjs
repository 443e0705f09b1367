import { spawn } from "node:child_process";
import { createHash } from "node:crypto";
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  utimesSync,
} from "node:fs";
import { join, relative } from "node:path";
import { root } from "./install.mjs";

const mobile = join(root, "apps/mobile");
const cache = join(root, ".cache/bundles");
const day = 24 * 60 * 60 * 1000;

/** Settings of the browser preview: its own server answers it. */
const preview = { EXPO_PUBLIC_API_BASE_URL: "/api/v1", EXPO_PUBLIC_APP_ENV: "development" };
/** Settings of the phone bundles that are built to be checked, not to be shipped. */
const phone = { EXPO_PUBLIC_API_BASE_URL: "https://api.example.ru/api/v1" };

/**
 * Bundles the application and gives the folder, at once when nothing changed since the last time.
 *
 * `entry` bundles another page of the same toolchain that is no part of the application, such as
 * the kit's test page: `bundle("web", { entry: "e2e/kit/entry.tsx" })`. The file calls
 * `registerRootComponent` as the application's own entry does.
 * @param {"web" | "android" | "ios"} platform
 * @param {{ entry?: string, log?: (text: string) => void }} [options]
 * @returns {Promise<string>}
 */
export async function bundle(platform, { entry = "", log = () => {} } = {}) {
  const settings = platform === "web" ? preview : phone;
  const key = hashSources([platform, entry, JSON.stringify(settings)], entry);
  const name = `${platform}-${key}`;
  const folder = join(cache, name);
  if (existsSync(folder)) {
    utimesSync(folder, new Date(), new Date());
    return folder;
  }
  mkdirSync(cache, { recursive: true });
  const draft = `${folder}.${process.pid}`;
  await expo(
    ["export", "--platform", platform, "--output-dir", draft],
    { ...settings, QUORVEL_ENTRY: entry },
    log,
  );
  // Another run may have finished the same bundle meanwhile.
  if (existsSync(folder)) rmSync(draft, { recursive: true });
  else renameSync(draft, folder);
  removeOld();
  return folder;
}

/**
 * Runs Expo's command line in the application's folder; fails with the end of what it printed.
 * @param {string[]} args
 * @param {Record<string, string>} env
 * @param {(text: string) => void} [log]
 * @returns {Promise<void>}
 */
export function expo(args, env, log = () => {}, cwd = mobile) {
  return new Promise((resolve, reject) => {
    const child = spawn(process.execPath, [join(root, "node_modules/expo/bin/cli"), ...args], {
      cwd,
      env: { ...process.env, ...env, CI: "1", EXPO_NO_TELEMETRY: "1", NODE_ENV: "production" },
      stdio: ["ignore", "pipe", "pipe"],
    });
    let output = "";
    for (const stream of [child.stdout, child.stderr]) {
      stream.setEncoding("utf8").on("data", (text) => {
        output += text;
        log(text);
      });
    }
    child.on("error", reject);
    child.on("close", (code) => {
      if (code === 0) resolve();
      else
        reject(
          new Error(`expo ${args[0]} failed:\n${output.trim().split("\n").slice(-30).join("\n")}`),
        );
    });
  });
}

function hashSources(parts, entry) {
  const hash = createHash("sha256");
  for (const part of parts) hash.update(`${part}\0`);
  const sources = ["apps/mobile", "contract", "package-lock.json"];
  if (entry) sources.push(entry.split("/").slice(0, -1).join("/"));
  for (const source of sources) addFile(hash, join(root, source));
  return hash.digest("hex").slice(0, 16);
}

const ignored = /(^|\/)(node_modules|\.expo|android|ios|dist)$|\.test\.tsx?$/;

function addFile(hash, path) {
  if (ignored.test(path)) return;
  if (statSync(path).isDirectory()) {
    for (const name of readdirSync(path).sort()) addFile(hash, join(path, name));
  } else {
    hash.update(`${relative(root, path)}\0`).update(readFileSync(path));
  }
}

/** Bundles nobody used for a day go; a running server may still read a younger one. */
function removeOld() {
  for (const name of readdirSync(cache)) {
    const folder = join(cache, name);
    if (Date.now() - statSync(folder).mtimeMs > day)
      rmSync(folder, { recursive: true, force: true });
  }
}

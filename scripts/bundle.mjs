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
  writeFileSync,
} from "node:fs";
import { dirname, join, relative } from "node:path";
import { root, stop } from "./install.mjs";

const mobile = join(root, "apps/mobile");
const cache = join(root, ".cache/bundles");
const day = 24 * 60 * 60 * 1000;

/** Settings of the browser's preview, whose own server is also the marketplace's. */
const preview = { EXPO_PUBLIC_API_BASE_URL: "/api/v1", EXPO_PUBLIC_APP_ENV: "development" };
/** Settings of phone bundles that are built for checks, not for the shops. */
const phone = { EXPO_PUBLIC_API_BASE_URL: "https://api.example.ru/api/v1" };

/**
 * Bundles the application and gives the folder, at once when nothing changed since the last time.
 *
 * `entry` bundles another page of the same toolchain that is no part of the application, such as
 * the kit's test page: `bundle("web", { entry: "e2e/kit/entry.tsx" })`. The file calls
 * `registerRootComponent` as the application's own entry does.
 *
 * `readable` gives a phone's bundle as the script with a source map that its bytecode is made of.
 * @param {"web" | "android" | "ios"} platform
 * @param {{ entry?: string, readable?: boolean }} [options]
 * @returns {Promise<string>}
 */
export async function bundle(platform, { entry = "", readable = false } = {}) {
  const env = { ...(platform === "web" ? preview : phone), QUORVEL_ENTRY: entry };
  // Source maps, as in a build for the shops: without them the bytecode would contain their data
  // and be larger.
  const maps = platform === "web" ? [] : ["--source-maps"];
  const form = readable ? ["--no-bytecode", "--no-minify", ...maps] : maps;
  const name = readable ? `${platform}-readable` : platform;
  const folder = join(cache, `${name}-${hashSources(env)}`);
  if (existsSync(folder)) {
    utimesSync(folder, new Date(), new Date());
    return folder;
  }
  mkdirSync(cache, { recursive: true });
  const draft = `${folder}.${process.pid}`;
  await expo(["export", "--platform", platform, "--output-dir", draft, ...form], { env });
  if (platform === "web") leaveSharedScriptForLater(join(draft, "index.html"));
  // Another run may have built the same bundle at the same time.
  if (existsSync(folder)) rmSync(draft, { recursive: true });
  else renameSync(draft, folder);
  removeOld();
  return folder;
}

/** Leaves the script that only later screens need to `apps/mobile/browserImport.js`. */
function leaveSharedScriptForLater(page) {
  const script = /<script src="([^"]*\/__common-[^"]*)" defer><\/script>/;
  const html = readFileSync(page, "utf8");
  writeFileSync(page, html.replace(script, '<link rel="shared-script" href="$1" />'));
}

/**
 * Runs Expo's command line; fails with the end of what it printed.
 * @param {string[]} args
 * @param {{ env: Record<string, string>, cwd?: string }} options
 * @returns {Promise<void>}
 */
export function expo(args, { env, cwd = mobile }) {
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
      });
    }
    child.on("error", reject);
    child.on("close", (code) => {
      const end = output.trim().split("\n").slice(-30).join("\n");
      if (code === 0) resolve();
      else reject(new Error(`expo ${args[0]} failed:\n${end}`));
    });
  });
}

/** @param {Record<string, string>} env */
function hashSources(env) {
  const hash = createHash("sha256");
  const settings = Object.entries({ ...process.env, ...env }).filter(([name]) =>
    /^(EXPO_PUBLIC|QUORVEL)_/.test(name),
  );
  hash.update(JSON.stringify(settings.sort()));
  const sources = ["apps/mobile", "contract", "package-lock.json", "scripts/bundle.mjs"];
  if (env.QUORVEL_ENTRY) sources.push(dirname(env.QUORVEL_ENTRY));
  for (const source of sources) addFile(hash, join(root, source));
  return hash.digest("hex").slice(0, 16);
}

const ignored = /(^|\/)(node_modules|\.expo|android|ios|dist)$|\.(test|spec)\.tsx?$/;

function addFile(hash, path) {
  if (ignored.test(path)) return;
  if (statSync(path).isDirectory()) {
    for (const name of readdirSync(path).sort()) addFile(hash, join(path, name));
  } else {
    hash.update(`${relative(root, path)}\0`).update(readFileSync(path));
  }
}

/** Deletes bundles that weren't used for a day. A running server may still read a newer one. */
function removeOld() {
  for (const name of readdirSync(cache)) {
    const folder = join(cache, name);
    if (Date.now() - statSync(folder).mtimeMs > day)
      rmSync(folder, { recursive: true, force: true });
  }
}

if (process.argv[1] === import.meta.filename) {
  const platform = process.argv[2];
  if (platform !== "web" && platform !== "android" && platform !== "ios") {
    stop("Name a platform: node scripts/bundle.mjs web|android|ios [entry]");
  }
  await bundle(platform, { entry: process.argv[3] }).then(console.log, (error) =>
    stop(error.message),
  );
}

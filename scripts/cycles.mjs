/**
 * Fails when modules import each other in a circle. Each platform is looked at by itself: what a
 * `.web.ts` twin imports is invisible to a check that reads the phone's file in its place. Types
 * and screens that load when they are opened don't count.
 */
import { readdirSync } from "node:fs";
import { join } from "node:path";
import { build } from "esbuild";
import { root, stop } from "./install.mjs";

const suffixes = {
  web: [".web", ""],
  android: [".android", ".native", ""],
  ios: [".ios", ".native", ""],
};

/**
 * @param {string} folder
 * @param {keyof typeof suffixes} platform
 * @returns {Promise<string[]>} each circle as a line
 */
export async function findCycles(folder, platform) {
  const { metafile } = await build({
    stdin: { contents: importAll(folder), resolveDir: folder },
    absWorkingDir: folder,
    bundle: true,
    write: false,
    outdir: "out",
    metafile: true,
    splitting: true,
    format: "esm",
    logLevel: "silent",
    resolveExtensions: suffixes[platform].flatMap((suffix) => [`${suffix}.tsx`, `${suffix}.ts`]),
    plugins: [{ name: "own-modules", setup: keepOwnModules }],
  });
  return circles(metafile.inputs);
}

/** Imports every module without its platform's ending, so that each platform finds its own twin. */
function importAll(folder) {
  const modules = readdirSync(folder, { recursive: true, encoding: "utf8" })
    .filter((file) => /\.tsx?$/.test(file) && !/\.(test|d)\.tsx?$/.test(file))
    .map((file) => file.replace(/(\.(web|android|ios|native))?\.tsx?$/, ""));
  return [...new Set(modules)].map((path) => `import ${JSON.stringify(`./${path}`)};`).join("\n");
}

/** Leaves out packages, files that are no code, and missing ones, which the type check names. */
function keepOwnModules(bundler) {
  bundler.onResolve({ filter: /^[^./]|\.(png|jpe?g|svg|ttf|css|wav|mp3|json)$/ }, ({ path }) => ({
    path,
    external: true,
  }));
  bundler.onResolve({ filter: /^\./ }, async ({ path, pluginData, ...where }) => {
    if (pluginData?.asked) return;
    const found = await bundler.resolve(path, { ...where, pluginData: { asked: true } });
    return found.errors.length > 0 ? { path, external: true } : found;
  });
}

/** @param {import("esbuild").Metafile["inputs"]} inputs */
function circles(inputs) {
  const found = new Set();
  const done = new Set();
  const trail = [];
  const visit = (file) => {
    const start = trail.indexOf(file);
    if (start >= 0) found.add(describe(trail.slice(start)));
    if (start >= 0 || done.has(file)) return;
    trail.push(file);
    for (const { path, kind, external } of inputs[file]?.imports ?? []) {
      if (!external && kind !== "dynamic-import") visit(path);
    }
    trail.pop();
    done.add(file);
  };
  for (const file of Object.keys(inputs)) visit(file);
  return [...found];
}

/** A circle reads the same wherever the search entered it. */
function describe(circle) {
  const first = circle.indexOf([...circle].sort()[0]);
  return [...circle.slice(first), ...circle.slice(0, first), circle[first]].join(" → ");
}

if (process.argv[1] === import.meta.filename) {
  /** @type {[folder: string, platform: keyof typeof suffixes][]} */
  const checks = [
    ["apps/mobile/src", "web"],
    ["apps/mobile/src", "android"],
    ["apps/mobile/src", "ios"],
    ["apps/sandbox/src", "web"],
    ["contract/src", "web"],
  ];
  const found = await Promise.all(
    checks.map(async ([folder, platform]) => {
      const cycles = await findCycles(join(root, folder), platform);
      return cycles.map((cycle) => `${folder}, ${platform}: ${cycle}`);
    }),
  );
  if (found.flat().length > 0) stop(`Modules import each other:\n${found.flat().join("\n")}`);
  console.log("No module imports itself through others.");
}

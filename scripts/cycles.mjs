/**
 * Fails when modules import each other in a circle, or import one from a higher floor. Each platform
 * is checked by itself, because a `.web.ts` twin has imports of its own. Imports of types don't
 * count, and a circle may contain an `import()`, which loads a screen when it is opened.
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
export const findCycles = async (folder, platform) => circles(await readImports(folder, platform));

/** @typedef {import("esbuild").Metafile["inputs"]} Inputs */

/** @returns {Promise<Inputs>} */
async function readImports(folder, platform) {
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
  return metafile.inputs;
}

/**
 * Imports every module without its platform's ending, so that each platform resolves its own twin.
 */
function importAll(folder) {
  const modules = readdirSync(folder, { recursive: true, encoding: "utf8" })
    .filter((file) => /\.tsx?$/.test(file) && !/\.(test|d)\.tsx?$/.test(file))
    .map((file) => file.replace(/(\.(web|android|ios|native))?\.tsx?$/, ""));
  return [...new Set(modules)].map((path) => `import ${JSON.stringify(`./${path}`)};`).join("\n");
}

/** Leaves out packages, files that aren't code, and missing files, which the type check reports. */
function keepOwnModules(bundler) {
  bundler.onResolve({ filter: /^[^./#]|\.(png|jpe?g|svg|ttf|css|wav|mp3|json)$/ }, ({ path }) => ({
    path,
    external: true,
  }));
  bundler.onResolve({ filter: /^[.#]/ }, async ({ path, pluginData, ...where }) => {
    if (pluginData?.asked) return;
    const found = await bundler.resolve(path, { ...where, pluginData: { asked: true } });
    return found.errors.length > 0 ? { path, external: true } : found;
  });
}

/**
 * The application's folders from the top floor down. Each may import its own floor and those below.
 */
const FLOORS = [
  ["app"],
  ["screens"],
  ["navigation"],
  ["push", "realtime", "offline"],
  ["ui"],
  ["api", "session"],
  ["i18n"],
  ["base"],
  ["platform"],
];

/**
 * Imports that lead upwards, or from one area of the screens into another that isn't `shared`.
 * @param {Inputs} inputs
 */
export function findClimbs(inputs) {
  const floorOf = (file) => FLOORS.findIndex((floor) => floor.includes(file.split("/")[0]));
  const mayKnow = (file, other) => {
    const [folder, area] = file.split("/");
    const [otherFolder, otherArea] = other.split("/");
    if (folder !== "screens" || otherFolder !== "screens") return floorOf(other) >= floorOf(file);
    return otherArea === area || otherArea === "shared";
  };
  return Object.entries(inputs)
    .filter(([file]) => floorOf(file) >= 0)
    .flatMap(([file, { imports }]) =>
      imports
        .filter(({ path, external }) => !external && floorOf(path) >= 0 && !mayKnow(file, path))
        .map(({ path }) => `${file} → ${path}`),
    );
}

/** The parts of the contract that only the marketplace's server and its partners need. */
const SERVER_ONLY = /^@quorvel\/contract(\/(console|providers)(\/.*)?)?$|^(console|providers)\//;

/**
 * Imports by which the application would load schemas that only the server needs, also through a
 * subject of the contract that it does load.
 * @param {Inputs} inputs
 */
export const findServerOnly = (inputs) =>
  Object.entries(inputs)
    .filter(([file]) => !/^(console|providers|\.\.)\/|^index\.ts$|^<stdin>$/.test(file))
    .flatMap(([file, { imports }]) =>
      imports.filter(({ path }) => SERVER_ONLY.test(path)).map(({ path }) => `${file} → ${path}`),
    );

/** @param {Inputs} inputs */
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

/** Begins each circle at the same module, wherever the search entered it. */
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
      const inputs = await readImports(join(root, folder), platform);
      const where = `${folder}, ${platform}`;
      return [
        ...circles(inputs).map((circle) => `${where}, a circle: ${circle}`),
        ...findClimbs(inputs).map((climb) => `${where}, not allowed: ${climb}`),
        ...(folder === "apps/sandbox/src" ? [] : findServerOnly(inputs)).map(
          (read) => `${where}, only for the server: ${read}`,
        ),
      ];
    }),
  );
  if (found.flat().length > 0) stop(found.flat().join("\n"));
  console.log("No module imports itself through others, or one above it.");
}

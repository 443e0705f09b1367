/**
 * Prints how big and how fast the application is, next to an empty one of the same toolchain.
 * `npm run bench dailyStart longFeed` measures only these.
 * To measure one more thing, write a function that gives rows and add it to `measurements`.
 */
import { execFileSync } from "node:child_process";
import { readdirSync, readFileSync, statSync } from "node:fs";
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import { brotliCompressSync } from "node:zlib";
import { bundle } from "./bundle.mjs";
import { ensureInstalled, root, stop } from "./install.mjs";

ensureInstalled();
const { build } = await import("esbuild");
const { chromium } = await import("@playwright/test");
const { tsImport } = await import("tsx/esm/api");
const { ensureChromium } = await import("./chromium.mjs");
const { median, openUsable, signIn } = await import("./bench/page.mjs");
const { customerHome } = await import("./bench/customerHome.mjs");
const { fullDevice } = await import("./bench/fullDevice.mjs");
const { longChat } = await import("./bench/chat.mjs");
const { longFeed } = await import("./bench/longFeed.mjs");
const { observerMap } = await import("./bench/observerMap.mjs");
const { longTrail } = await import("./bench/longTrail.mjs");
const { dailyStart } = await import("./bench/dailyStart.mjs");
const { createForm } = await import("./bench/createForm.mjs");
const { startSandbox } = await tsImport("../apps/sandbox/src/server.ts", import.meta.url);

/** @typedef {[name: string, value: string, empty?: string]} Row */

const feedItem = {
  id: "3f0e8a52-6f7a-4b43-9d0c-6f1f5a1d2c3b",
  category: "CARGO",
  subcategoryId: "CARGO_GAZELLE",
  title: "Перевезти диван и шесть коробок",
  cargoTitles: ["Диван", "Коробки"],
  performerNetKop: 270_000,
  priceGrossKop: 300_000,
  distanceM: 1840,
  city: "Тверь",
  locationApprox: { lat: 56.8587, lng: 35.9176 },
  scheduledAt: "2026-03-02T09:00:00.000Z",
  isUrgent: false,
  requiresCompletionPhoto: true,
};

/** @type {Record<string, () => Promise<Row[]>>} */
const measurements = {
  bundleSizes,
  firstScreen,
  dailyStart: () => inBrowser(dailyStart),
  fullDevice: () => inBrowser(fullDevice),
  longFeed: () => inBrowser(longFeed),
  observerMap: () => inBrowser(observerMap),
  longTrail: () => inBrowser(longTrail),
  longChat: () => inBrowser(longChat),
  customerHome: () => inBrowser(customerHome),
  createForm: () => inBrowser(createForm),
  contractSpeed,
};
const chosen = process.argv.length > 2 ? process.argv.slice(2) : Object.keys(measurements);
const unknown = chosen.filter((name) => !(name in measurements));
if (unknown.length > 0) {
  stop(`No measurement ${unknown}. There are: ${Object.keys(measurements).join(", ")}`);
}

console.log("Building…");
const [application, empty, libraries, android] = await Promise.all([
  bundle("web"),
  bundle("web", { entry: "scripts/bench/empty.tsx" }),
  bundle("web", { entry: "scripts/bench/libraries.tsx" }),
  bundle("android"),
]);

/** @type {Row[]} */
const rows = [["", "application", "empty one"]];
for (const name of chosen) rows.push(...(await measurements[name]()));
const width = Math.max(...rows.map(([name]) => name.length));
for (const [name, value, reference = ""] of rows) {
  console.log(`${name.padEnd(width)}  ${value.padStart(14)}  ${reference.padStart(10)}`.trimEnd());
}
process.exit(0);

/** @returns {Promise<Row[]>} */
async function bundleSizes() {
  const packed = (folder) =>
    filesIn(folder, ".js").reduce(
      (sum, file) => sum + brotliCompressSync(readFileSync(file)).length,
      0,
    );
  const [bytecode] = filesIn(android, ".hbc");
  return [
    ["all scripts, compressed", kilobytes(packed(application)), kilobytes(packed(empty))],
    ["Android bundle", kilobytes(statSync(bytecode).size)],
  ];
}

/**
 * Time and scripts from the navigation to the first thing that can be pressed or typed into. The
 * performer's start also needs what the screens share, and so shows what later ones add to it.
 * @returns {Promise<Row[]>}
 */
async function firstScreen() {
  const browser = await chromium.launch({ executablePath: ensureChromium() });
  const server = await startSandbox({ previewDir: application, quiet: true });
  const emptyServer = await startSandbox({ previewDir: empty, quiet: true });
  const starts = {
    signedOut: () => openOnce(browser, server.url),
    performer: async () =>
      openOnce(browser, server.url, (await signIn(server.url, "+79000000002")).stored),
    empty: () => openOnce(browser, emptyServer.url),
  };
  const runs = { signedOut: [], performer: [], empty: [] };
  // The pages take turns, so that a busy moment of the machine affects all of them. The first turn
  // warms the servers up.
  for (let turn = 0; turn < 8; turn++) {
    for (const [name, start] of Object.entries(starts)) {
      const run = await start();
      if (turn > 0) runs[name].push(run);
    }
  }
  await browser.close();
  await server.close();
  await emptyServer.close();
  const scripts = (name) => kilobytes(median(runs[name].map(({ bytes }) => bytes)));
  const time = (name) => `${median(runs[name].map(({ time }) => time)).toFixed(0)} ms`;
  return [
    ["scripts before the first screen", scripts("signedOut"), scripts("empty")],
    ["scripts before a performer's home", scripts("performer")],
    ["first screen, processor slowed 4 times", time("signedOut"), time("empty")],
    ["a performer's home, processor slowed 4 times", time("performer")],
  ];
}

async function openOnce(browser, url, stored = {}) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  await page.addInitScript((entries) => Object.assign(localStorage, entries), stored);
  await openUsable(page, url);
  const run = await page.evaluate(() => {
    const [{ startTime: time }] = performance.getEntriesByName("usable");
    const resources = /** @type {PerformanceResourceTiming[]} */ (
      performance.getEntriesByType("resource")
    );
    const scripts = resources.filter(
      ({ name, startTime }) => name.endsWith(".js") && startTime < time,
    );
    return { time, bytes: scripts.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0) };
  });
  await context.close();
  return run;
}

/**
 * @param {typeof dailyStart} measure
 * @returns {Promise<Row[]>}
 */
async function inBrowser(measure) {
  const browser = await chromium.launch({ executablePath: ensureChromium() });
  const server = await startSandbox({ previewDir: application, quiet: true });
  const emptyServer = await startSandbox({ previewDir: empty, quiet: true });
  const librariesServer = await startSandbox({ previewDir: libraries, quiet: true });
  const rows = await measure({
    browser,
    url: server.url,
    emptyUrl: emptyServer.url,
    librariesUrl: librariesServer.url,
  });
  await browser.close();
  await server.close();
  await emptyServer.close();
  await librariesServer.close();
  return rows;
}

/**
 * Measures loading the schemas in a new process, and checking the feed, which is the longest
 * answer. A start without a session loads no schemas, and one with a session only the person's.
 * @returns {Promise<Row[]>}
 */
async function contractSpeed() {
  const whole = await bundleContract("index");
  const session = await bundleContract("me");
  const { TasksFeedResponseSchema } = await import(whole);
  const feed = { items: Array(50).fill(feedItem), nextCursor: null, appliedRadiusM: 5000 };
  TasksFeedResponseSchema.parse(feed);
  const start = performance.now();
  let checked = 0;
  for (; performance.now() - start < 1000; checked += feed.items.length) {
    TasksFeedResponseSchema.parse(feed);
  }
  return [
    ["loading the whole contract", loadTime(whole)],
    ["loading what a session needs of it", loadTime(session)],
    ["feed items checked in a second", Math.round(checked).toLocaleString("en")],
  ];
}

async function bundleContract(module) {
  const outfile = join(root, `.cache/contract-${module}.mjs`);
  await build({
    entryPoints: [join(root, `contract/src/${module}.ts`)],
    bundle: true,
    format: "esm",
    platform: "node",
    outfile,
    logLevel: "error",
  });
  return pathToFileURL(outfile).href;
}

function loadTime(address) {
  const program = `const start = performance.now(); await import("${address}"); console.log(performance.now() - start)`;
  const loads = Array.from({ length: 7 }, () =>
    Number(execFileSync(process.execPath, ["--input-type=module", "-e", program])),
  );
  return `${median(loads).toFixed(0)} ms`;
}

function filesIn(folder, ending) {
  return readdirSync(folder, { recursive: true, encoding: "utf8" })
    .filter((file) => file.endsWith(ending))
    .map((file) => join(folder, file));
}

/** @param {number} bytes */
function kilobytes(bytes) {
  return `${Math.round(bytes / 1024)} KB`;
}

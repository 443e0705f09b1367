/**
 * Checks everything; `--quick` checks what needs no bundle and no browser. Steps run side by side,
 * the log of each is in .cache/logs, and the end of this run says what failed.
 */
import { spawn } from "node:child_process";
import { createWriteStream, mkdirSync, readFileSync } from "node:fs";
import { availableParallelism } from "node:os";
import { join } from "node:path";
import { stripVTControlCharacters } from "node:util";
import { ensureInstalled, root } from "./install.mjs";

/**
 * @typedef {object} Step
 * @property {string} name
 * @property {string[]} run a script of node_modules/.bin or scripts/, and its arguments
 * @property {number} cores how many it keeps busy
 * @property {string[]} [after] steps that must have passed
 * @property {RegExp} [closing] where the lines begin that sum it up
 * @property {RegExp} [telling] the lines that name its faults, when it says much else
 */

/**
 * The compiler gets one core: on several, it takes half as much processor time again.
 * @param {string} project @returns {Step}
 */
const types = (name, project) => ({
  name: `types: ${name}`,
  run: ["tsc", "-p", project, "--singleThreaded"],
  cores: 1,
});

/** @type {Step[]} */
const quick = [
  // The longest step starts first, and the others share the remaining cores.
  {
    name: "unit tests",
    run: ["vitest", "run"],
    cores: 4,
    closing: /^ *Test Files /m,
    telling: /^ FAIL |^\w*Error: /,
  },
  {
    name: "format and lint",
    run: ["biome", "ci", "--reporter=concise"],
    cores: 1,
    telling: /^✖ /,
  },
  types("Android", "apps/mobile/tsconfig.android.json"),
  types("iOS", "apps/mobile/tsconfig.ios.json"),
  types("browser", "apps/mobile/tsconfig.web.json"),
  types("unit tests", "apps/mobile/tsconfig.test.json"),
  types("sandbox", "apps/sandbox"),
  types("scenarios", "e2e"),
  types("kit page", "e2e/kit"),
  types("scripts", "scripts"),
  { name: "import cycles", run: ["cycles.mjs"], cores: 1 },
  { name: "contract for a server", run: ["tryContract.mjs"], cores: 1 },
];

/** How to find the summary and the faults in Playwright's output. */
const playwright = {
  closing: /^ +\d+ (flaky|skipped|passed)/m,
  telling: /^ +\d+\) |^ {4}(\w*Error: |Test timeout|Locator: |Received: |\+ |> +\d+ \|)/,
};

/** What people do every day; `npx playwright test -c e2e/phone` plays everything on both systems. */
const indispensable = [
  "signin",
  "home",
  "marketplace",
  "accept",
  "performing",
  "report",
  "chat",
  "legal",
].map((name) => `/${name}.spec`);

/** @type {Step[]} */
const slow = [
  { name: "Chromium", run: ["chromium.mjs"], cores: 1 },
  { name: "browser bundle", run: ["bundle.mjs", "web"], cores: 3 },
  { name: "Android bundle", run: ["bundle.mjs", "android"], cores: 3 },
  { name: "Android manifest", run: ["manifest.mjs"], cores: 1 },
  {
    name: "phone scenarios",
    run: ["playwright", "test", "-c", "e2e/phone", "--project=android", ...indispensable],
    cores: Infinity,
    after: ["Android bundle"],
    ...playwright,
  },
  {
    name: "browser scenarios",
    run: ["playwright", "test", "-c", "e2e"],
    // Nothing runs beside the scenarios, because a busy machine would make them time out.
    cores: Infinity,
    after: ["browser bundle", "Chromium"],
    ...playwright,
  },
];

ensureInstalled();
const logs = join(root, ".cache/logs");
mkdirSync(logs, { recursive: true });

const started = Date.now();
const steps = process.argv.includes("--quick") ? quick : [...slow, ...quick];
const results = await runAll(steps);
const failed = results.filter(({ ok }) => !ok);
/** Several steps often fail with the same text, which is printed only once. */
const faults = new Map();
for (const { step, log } of failed) {
  const lines = readFileSync(log, "utf8").trimEnd().split("\n");
  const telling = lines.filter((line) => step.telling?.test(line));
  const text = (telling.length > 0 ? telling : lines).slice(-40).join("\n");
  faults.set(text, [...(faults.get(text) ?? []), step.name]);
}
for (const [text, names] of faults) {
  console.log(`\n── ${names.join(", ")} failed:\n${text}`);
}
if (failed.length > 0) console.log("\nWhole logs: .cache/logs");
const seconds = Math.round((Date.now() - started) / 1000);
const verdict =
  failed.length === 0
    ? `All ${steps.length} checks passed`
    : `${failed.length} of ${steps.length} checks failed: ${failed.map(({ step }) => step.name).join(", ")}`;
console.log(`\n${verdict} (${seconds} s).`);
process.exit(failed.length === 0 ? 0 : 1);

/**
 * Starts each step as soon as there are cores for it and its predecessor has ended.
 * @param {Step[]} steps
 */
async function runAll(steps) {
  const cores = availableParallelism();
  const waiting = [...steps];
  const results = [];
  const running = new Map();
  const busy = () => [...running.keys()].reduce((sum, step) => sum + step.cores, 0);
  const endOf = (name) => results.find(({ step }) => step.name === name);
  while (waiting.length > 0 || running.size > 0) {
    for (const step of [...waiting]) {
      const before = (step.after ?? []).map(endOf);
      if (before.some((result) => result && !result.ok)) {
        waiting.splice(waiting.indexOf(step), 1);
        console.log(`– ${step.name}: not run`);
        continue;
      }
      if (before.includes(undefined)) continue;
      if (running.size > 0 && busy() + step.cores > cores) continue;
      waiting.splice(waiting.indexOf(step), 1);
      running.set(step, runStep(step));
    }
    if (running.size === 0) break;
    const result = await Promise.race(running.values());
    running.delete(result.step);
    results.push(result);
  }
  return results;
}

/**
 * @param {Step} step
 * @returns {Promise<{ step: Step, ok: boolean, log: string }>}
 */
function runStep(step) {
  const log = join(logs, `${step.name.replace(/\W+/g, "-")}.log`);
  const file = createWriteStream(log);
  const [program, ...args] = step.run;
  const path = program.endsWith(".mjs") ? `scripts/${program}` : `node_modules/.bin/${program}`;
  const [command, before] = program.endsWith(".mjs") ? [process.execPath, [path]] : [path, []];
  const started = Date.now();
  return new Promise((resolve) => {
    const child = spawn(command, [...before, ...args], {
      cwd: root,
      env: { ...process.env, CI: "1", NO_COLOR: "1", FORCE_COLOR: undefined },
      stdio: ["ignore", "pipe", "pipe"],
    });
    let output = "";
    for (const stream of [child.stdout, child.stderr]) {
      stream.setEncoding("utf8").on("data", (text) => {
        output += stripVTControlCharacters(text);
        file.write(stripVTControlCharacters(text));
      });
    }
    child.on("error", (error) => file.write(String(error)));
    child.on("close", (code) => {
      const seconds = ((Date.now() - started) / 1000).toFixed(1);
      console.log(`${code === 0 ? "✓" : "✗"} ${step.name} (${seconds} s)`);
      const summary = step.closing && code === 0 ? output.search(step.closing) : -1;
      if (summary >= 0) console.log(output.slice(summary).trimEnd());
      file.end(() => resolve({ step, ok: code === 0, log }));
    });
  });
}

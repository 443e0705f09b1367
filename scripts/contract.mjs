/**
 * Makes of the contract a package that plain Node.js runs, with types, and writes beside it which
 * address takes and gives what: all that a server needs to know of the application.
 */

import { spawnSync } from "node:child_process";
import { readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { ensureInstalled, root, stop } from "./install.mjs";

ensureInstalled();
const folder = join(root, ".cache/contract");
rmSync(folder, { recursive: true, force: true });
const settings = ["--noEmit", "false", "--declaration", "--rootDir", "contract/src"];
const { status } = spawnSync(
  join(root, "node_modules/.bin/tsc"),
  ["-p", "contract", ...settings, "--outDir", folder],
  { cwd: root, stdio: "inherit" },
);
if (status !== 0) stop("The contract has faults: see above.");

const files = readdirSync(folder, { recursive: true, encoding: "utf8" });
for (const file of files) {
  const path = join(folder, file);
  if (file.includes(".test.")) rmSync(path);
  else if (/\.(js|d\.ts)$/.test(file)) writeFileSync(path, withEndings(file));
}

/** Bundlers find a module without its ending, Node.js doesn't. */
function withEndings(file) {
  const text = readFileSync(join(folder, file), "utf8");
  return text.replace(/(from ")(\.[^"]*)(")/g, (_, before, name, after) => {
    const isFolder = !files.includes(join(dirname(file), `${name}.js`));
    return `${before}${name}${isFolder ? "/index" : ""}.js${after}`;
  });
}

const own = JSON.parse(readFileSync(join(root, "contract/package.json"), "utf8"));
const exports = { ".": "./index.js", "./*": "./*.js" };
writeFileSync(join(folder, "package.json"), JSON.stringify({ ...own, exports }, null, 2));

const { tsImport } = await import("tsx/esm/api");
const { describeInterface } = await tsImport("../apps/sandbox/src/interface.ts", import.meta.url);
writeFileSync(join(folder, "README.md"), describeInterface());
console.log(`For the server: npm install ${folder}\nIts addresses: ${join(folder, "README.md")}`);

/**
 * Packs the contract for a server: plain Node.js runs it, it has types, and its README names every
 * address and every error code.
 */

import { spawnSync } from "node:child_process";
import { readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { ensureInstalled, npm, root, stop } from "./install.mjs";

ensureInstalled();
const folder = join(root, ".cache/contract");
rmSync(folder, { recursive: true, force: true });
const settings = ["--noEmit", "false", "--declaration", "--rootDir", "contract/src"];
const { status } = spawnSync(
  process.execPath,
  ["node_modules/typescript/bin/tsc", "-p", "contract", ...settings, "--outDir", folder],
  { cwd: root, stdio: "inherit" },
);
if (status !== 0) stop("The contract has faults: see above.");

const files = readdirSync(folder, { recursive: true, encoding: "utf8" });
for (const file of files) {
  const path = join(folder, file);
  if (file.includes(".test.")) rmSync(path);
  else if (/\.(js|d\.ts)$/.test(file)) writeFileSync(path, withEndings(file));
}

/** Adds the file endings to the imports: bundlers don't need them, but Node.js does. */
function withEndings(file) {
  const text = readFileSync(join(folder, file), "utf8");
  return text.replace(/(from ")(\.[^"]*)(")/g, (_, before, name, after) => {
    const isFolder = !files.includes(join(dirname(file), `${name}.js`));
    return `${before}${name}${isFolder ? "/index" : ""}.js${after}`;
  });
}

const own = JSON.parse(readFileSync(join(root, "contract/package.json"), "utf8"));
const { name, version, type } = own;
// A range, so that a server with a newer version needs no second copy.
const dependencies = { zod: `^${own.dependencies.zod}` };
const exports = {
  ".": "./index.js",
  "./console": "./console/index.js",
  "./providers": "./providers/index.js",
  "./*": "./*.js",
};
const manifest = { name, version, type, exports, dependencies };
writeFileSync(join(folder, "package.json"), JSON.stringify(manifest, null, 2));

const { tsImport } = await import("tsx/esm/api");
const { describeInterface } = await tsImport("../apps/sandbox/src/interface.ts", import.meta.url);
const readme = readFileSync(join(root, "contract/README.md"), "utf8");
writeFileSync(join(folder, "README.md"), readme + describeInterface());

const isPacked = npm(["pack", "--pack-destination", ".."], folder, "ignore");
if (!isPacked) stop("The contract can't be packed: see above.");
const file = `quorvel-contract-${version}.tgz`;
export const packed = join(root, ".cache", file);
console.log(`Put ${packed}
into the server's repository, beside its package.json, and there:

    npm install ./${file}
`);

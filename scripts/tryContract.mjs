/** Installs the packed contract as a server does, away from here, and runs its README's example. */

import { spawnSync } from "node:child_process";
import { copyFileSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { basename, join } from "node:path";
import { packed } from "./contract.mjs";
import { npm, root, stop } from "./install.mjs";

const server = mkdtempSync(join(tmpdir(), "server-"));
// Registered before any step that can fail, so the folder goes on failure too; exit handlers can't
// wait for async work, hence `rmSync`.
process.on("exit", () => rmSync(server, { recursive: true, force: true }));

// The contract's dependency comes from this checkout, so no registry is needed.
const overrides = { zod: `file:${join(root, "node_modules/zod")}` };
// Must exist before the install, as npm reads `overrides` from the root package only; `type` makes
// the compiled example an ES module.
writeFileSync(join(server, "package.json"), JSON.stringify({ type: "module", overrides }));
copyFileSync(packed, join(server, basename(packed)));
const isInstalled = npm(["install", "--offline", `./${basename(packed)}`], server, "ignore");
if (!isInstalled) stop("The contract can't be installed: see above.");

const readme = readFileSync(join(server, "node_modules/@quorvel/contract/README.md"), "utf8");
// The pattern matches opening and closing fences alike, so piece 0 is the text before the first
// fence and piece 1 the first block's code.
writeFileSync(join(server, "example.ts"), readme.split(/^```\w*\n/m)[1]);
const settings = ["--strict", "--module", "nodenext", "--target", "es2023", "--types", "node"];
const typeRoots = ["--typeRoots", join(root, "node_modules/@types")];
// Checks the example against the installed package's types and also emits the `example.js` that
// the script below imports.
run(join(root, "node_modules/typescript/bin/tsc"), ...settings, ...typeRoots, "example.ts");

const use = `
import assert from "node:assert/strict";
import "@quorvel/contract";
import "@quorvel/contract/console";
import "@quorvel/contract/providers/acquiring-cards";
import { sendCode } from "./example.js";
assert.deepEqual(sendCode({ phone: "+79000000001" }), { status: 204 });
assert.equal(sendCode({ phone: "1" }).body.code, "VALIDATION_ERROR");
`;
run("--input-type=module", "--eval", use);

function run(...args) {
  // `status` is null when the process can't start or a signal kills it, so comparing with 0
  // catches that too.
  const { status } = spawnSync(process.execPath, args, { cwd: server, stdio: "inherit" });
  if (status !== 0) stop("A server can't use the contract: see above.");
}

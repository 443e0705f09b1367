/** Builds the browser preview when it is out of date and serves it with the sandbox. */
import { bundle } from "./bundle.mjs";
import { ensureInstalled, stop } from "./install.mjs";
import { runSandbox } from "./sandbox.mjs";

ensureInstalled();
const building = setTimeout(() => console.log("Building the browser preview…"), 500);
const preview = await bundle("web").catch((error) => stop(error.message));
clearTimeout(building);
const sandbox = runSandbox(["--preview", preview]);
sandbox.on("exit", (code) => process.exit(code ?? 0));

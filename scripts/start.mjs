/** Builds the browser's preview if it is out of date, and serves it with the sandbox. */
import { bundle } from "./bundle.mjs";
import { ensureInstalled, stop } from "./install.mjs";

ensureInstalled();
const building = setTimeout(() => console.log("Building the browser preview…"), 500);
const previewDir = await bundle("web").catch((error) => stop(error.message));
clearTimeout(building);

const { tsImport } = await import("tsx/esm/api");
const { openSandbox } = await tsImport("../apps/sandbox/src/open.ts", import.meta.url);
await openSandbox({ previewDir });

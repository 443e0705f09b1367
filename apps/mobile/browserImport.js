/**
 * Replaces `import()` in the browser. The bundler puts the code that several screens share into one
 * script and loads it with the page, so every new screen would slow down the start. Instead, the
 * page only names that script (see scripts/bundle.mjs), and the first `import()` loads it.
 */
const load = require("expo/internal/async-require-module");

const shared = document.querySelector("link[rel=shared-script]")?.getAttribute("href");

/** @type {typeof load} */
const importLater = async (id, paths, name) => {
  const scripts = [shared, paths?.[id]].filter(Boolean);
  if (shared) await Promise.all(scripts.map(globalThis.__loadBundleAsync));
  return load(id, paths, name);
};

module.exports = Object.assign(importLater, load);

/*
 * Fails if a patch changes a library's Android or iOS code while `buildFromSource` for that
 * platform doesn't list the library.
 */
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test } from "vitest";
import { expo } from "./package.json";

const patches = join(import.meta.dirname, "../../patches");

test("builds patched libraries from their source, not from the binaries they ship", () => {
  for (const name of readdirSync(patches)) {
    const patch = readFileSync(join(patches, name), "utf8");
    // The name ends at the first android or ios folder, so a scoped name keeps both its parts.
    const changed = patch.matchAll(/^\+\+\+ b\/node_modules\/(.+?)\/(android|ios)\//gm);
    for (const [, library, platform] of changed) {
      const { buildFromSource } = expo.autolinking[platform as "android" | "ios"];
      expect(buildFromSource).toContain(library);
    }
  }
});

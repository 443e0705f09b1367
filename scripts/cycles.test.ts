/*
 * Tests the three checks on imports. `findCycles` bundles from disk, so its modules are written to
 * a temporary folder before the tests run and removed after them. The other two get small import
 * graphs made by `into`.
 */
import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, expect, test } from "vitest";
import { findClimbs, findCycles, findServerOnly } from "./cycles.mjs";

const folder = mkdtempSync(join(tmpdir(), "cycles-"));
afterAll(() => rmSync(folder, { recursive: true }));

/**
 * On the web, `#/storage` resolves to `storage.web.ts`, which imports `user.ts` back; on Android
 * it resolves to `storage.ts`, which imports nothing. `screen.ts` and `later.ts` must stay
 * unreported: one way is a type import and an `import()`, and neither counts.
 */
const files = {
  "tsconfig.json": '{ "compilerOptions": { "paths": { "#/*": ["./*"] } } }',
  "storage.ts": "export const storage = 1;",
  "storage.web.ts": 'import { user } from "./user"; export const storage = user;',
  "user.ts": 'import { storage } from "#/storage"; export const user = () => storage;',
  "screen.ts":
    'import type { Later } from "./later"; export const open = (): Later => import("./later");',
  "later.ts": 'import { open } from "./screen"; export type Later = unknown; export default open;',
};
for (const [name, text] of Object.entries(files)) writeFileSync(join(folder, name), text);

test("a circle through a `.web.ts` twin is reported for the browser only", async () => {
  // The circle starts at the module that sorts first, so the expected text doesn't depend on where
  // the search entered.
  expect(await findCycles(folder, "web")).toEqual(["storage.web.ts → user.ts → storage.web.ts"]);
  expect(await findCycles(folder, "android")).toEqual([]);
});

const into = (...paths: string[]) => ({ imports: paths.map((path) => ({ path })) });

test("modules may import only their own floor and those below, and screens only their own area", () => {
  const inputs = {
    "ui/kit/Button.tsx": into("ui/theme.ts", "base/env.ts", "offline/prefetch.ts"),
    "api/tasks.ts": into("session/outbox.ts"),
    "screens/customer/Home.tsx": into(
      "screens/customer/task/rules.ts",
      "screens/shared/chat/list.ts",
      "screens/performer/feed/card.ts",
      "app/linking.ts",
    ),
  };
  // `api` and `session` share a floor, and `shared` is open to every area of the screens, so those
  // imports are absent here.
  expect(findClimbs(inputs as never)).toEqual([
    "ui/kit/Button.tsx → offline/prefetch.ts",
    "screens/customer/Home.tsx → screens/performer/feed/card.ts",
    "screens/customer/Home.tsx → app/linking.ts",
  ]);
});

test("the application loads nothing that only the server needs, nor does a subject it loads", () => {
  const inputs = {
    "api/money.ts": into("@quorvel/contract/payouts", "@quorvel/contract/providers/bank"),
    "api/all.ts": into("@quorvel/contract"),
    "payouts.ts": into("common.ts", "console/payouts.ts"),
    "index.ts": into("console/index.ts"),
    "console/payouts.ts": into("console/paging.ts"),
  };
  // `payouts` is a subject the application may load, but the contract's bare root is not.
  // `index.ts` and `console/payouts.ts` are skipped as importers, so their own imports don't
  // appear.
  expect(findServerOnly(inputs as never)).toEqual([
    "api/money.ts → @quorvel/contract/providers/bank",
    "api/all.ts → @quorvel/contract",
    "payouts.ts → console/payouts.ts",
  ]);
});

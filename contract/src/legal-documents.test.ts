/*
 * Checks that a link's target is cut down to its bare file name and matched exactly, so a query,
 * another letter case or no name gives null.
 */
import { expect, test } from "vitest";
import { resolveLegalDocTypeByFile } from "./legal-documents";

test.each([
  ["pravila-platformy.md", "rules"],
  ["../docs/pravila-platformy.md#section-2", "rules"],
  ["soglasie-fns.md#a/b", "fns_consent"],
  ["pravila-platformy.md?v=2", null],
  ["Pravila-platformy.md", null],
  ["docs/", null],
  ["#section-2", null],
  ["https://example.org/other.md", null],
])("a link to %j opens the document %s", (target, type) => {
  expect(resolveLegalDocTypeByFile(target)).toBe(type);
});

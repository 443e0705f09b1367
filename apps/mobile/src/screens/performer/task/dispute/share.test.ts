/*
 * Runs typed text through `editShare`, then `readShare`, and checks the percentage that comes out.
 */
import { expect, test } from "vitest";
import { editShare, readShare } from "./share";

// "100" is cut to "10" before it is read, so it gives 10 and not null.
test.each([
  ["60", 60],
  ["7 %", 7],
  ["100", 10],
  ["0", null],
  ["", null],
  ["abc", null],
])("%j typed as a share of the work gives %s", (typed, share) => {
  expect(readShare(editShare(typed))).toBe(share);
});

import { beforeEach, expect, test, vi } from "vitest";
import { ApiError, NetworkError } from "#/base/errors";
import { kv } from "#/platform/storage/kv";
import { clearPersonalStorage } from "#/session/personalStorage";
import { beginAttempt, endAttempt, isRefusal, mayExistOtherwise } from "./publishAttempt";
import type { TaskRequest } from "./request";

const task = (title: string, draftId = "draft") => ({
  draftId,
  body: { title } as unknown as TaskRequest,
});

beforeEach(clearPersonalStorage);

test("a key is given up once the server has said what became of the task", () => {
  const refused = (status: number) => new ApiError(status, "ANY", "");
  const table: [failure: unknown, first: boolean, repeated: boolean][] = [
    [new NetworkError(), false, false],
    [refused(500), false, false],
    [refused(503), false, false],
    [refused(401), true, false],
    [refused(429), true, false],
    [refused(409), true, true],
    [new Error("never sent"), true, false],
  ];
  for (const [failure, first, repeated] of table) {
    expect([isRefusal(failure, false), isRefusal(failure, true)]).toEqual([first, repeated]);
  }
});

test.each(["an ordinary phone", "a full phone"])("the same task keeps its key on %s", (phone) => {
  const full = vi.spyOn(kv, "set").mockImplementation(() => {
    throw new Error("No space left");
  });
  if (phone !== "a full phone") full.mockRestore();

  const { key } = beginAttempt(task("Полить цветы"));
  expect(beginAttempt(task("Полить цветы"))).toEqual({ key, isRepeated: true });
  expect(mayExistOtherwise(task("Полить цветы"))).toBe(false);
  expect(mayExistOtherwise(task("Полить розы"))).toBe(true);
  expect(mayExistOtherwise(task("Полить розы", "another draft"))).toBe(false);
  endAttempt(key);
  expect(mayExistOtherwise(task("Полить розы"))).toBe(false);
  expect(beginAttempt(task("Полить цветы")).key).not.toBe(key);
  full.mockRestore();
});

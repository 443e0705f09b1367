/*
 * Checks when useSendOnce hands out the same idempotency key again and when it makes a new one.
 * The fake requests note the key they are given, and their failures are swallowed, so that only
 * the collected keys are compared.
 */
import { renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { ApiError, NetworkError } from "#/base/errors";
import { useSendOnce } from "./useSendOnce";

test("a wish keeps its key until it is answered, also when an earlier wish is answered first", async () => {
  const { result } = renderHook(() => useSendOnce());
  const keys: string[] = [];
  const send = (wish: string, outcome: Promise<unknown>) =>
    result
      .current(wish, (key) => {
        keys.push(key);
        return outcome;
      })
      .catch(() => {});

  // March stays open while April takes its place in the hook. When March is answered at last, it
  // must not clear April's key.
  let answerMarch = (_: unknown) => {};
  const march = send("March", new Promise((resolve) => (answerMarch = resolve)));
  await send("April", Promise.reject(new NetworkError()));
  answerMarch("done");
  await march;
  // A 503 leaves the outcome open and keeps the key. The 422 is an answer, so the request after it
  // gets a new one.
  await send("April", Promise.reject(new ApiError(503, "", "")));
  await send("April", Promise.reject(new ApiError(422, "", "")));
  await send("April", Promise.resolve("done"));

  const [first, lost, inTrouble, refused, anew] = keys;
  expect([inTrouble, refused]).toEqual([lost, lost]);
  expect(new Set([first, lost, anew]).size).toBe(3);
});

test("after its lifetime the same wish gets a new key", async () => {
  vi.useFakeTimers();
  const { result } = renderHook(() => useSendOnce(60_000));
  const keys: string[] = [];
  const ask = () =>
    result
      .current("a code", async (key) => {
        keys.push(key);
        throw new NetworkError();
      })
      .catch(() => {});
  await ask();
  // At exactly 60,000 ms the key still holds. A repetition doesn't extend its life, so one more
  // millisecond ends it.
  vi.advanceTimersByTime(60_000);
  await ask();
  vi.advanceTimersByTime(1);
  await ask();
  vi.useRealTimers();
  const [first, again, anew] = keys;
  expect(again).toBe(first);
  expect(anew).not.toBe(first);
});

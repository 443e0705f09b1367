import { act, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { useNow } from "./useNow";

const start = Date.UTC(2026, 11, 23, 12);

beforeEach(() => {
  vi.useFakeTimers({ now: start });
});
afterEach(() => {
  vi.useRealTimers();
});

test("the clock runs to its end and goes on from the present when a later end is set", () => {
  const { result, rerender } = renderHook(({ until }) => useNow(1000, until), {
    initialProps: { until: start + 2000 },
  });
  const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms));
  wait(1000);
  expect(result.current - start).toBe(1000);
  wait(9000);
  expect(result.current - start).toBe(2000);
  expect(vi.getTimerCount()).toBe(0);
  rerender({ until: start + 60_000 });
  expect(result.current - start).toBe(10_000);
});

test("an end that can't be read starts no clock", () => {
  renderHook(() => useNow(1000, Number.NaN));
  expect(vi.getTimerCount()).toBe(0);
});

/*
 * Runs `useNow` on fake timers and checks when a countdown stops, and what makes it go on: a later
 * end, or a corrected clock.
 */
import { act, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { noteServerTime } from "#/base/serverClock";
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
  // The tick at 2000 still updates, because the shown 1000 was before the end. From 3000 on,
  // neither time is before it, so the value stays.
  expect(result.current - start).toBe(2000);
  rerender({ until: start + 60_000 });
  // The new end runs the effect again, which reads the clock at once instead of after another
  // interval.
  expect(result.current - start).toBe(10_000);
});

test("an end that passes between two ticks, or before the first one, is seen", () => {
  const { result, rerender } = renderHook(({ until }) => useNow(1000, until), {
    initialProps: { until: start + 2000 },
  });
  // On a busy phone the time moves on while a tick runs.
  let reads = 0;
  // The first read gives 1999, the next 2000, so the end can pass between two reads.
  const reading = vi.spyOn(Date, "now").mockImplementation(() => start + 1999 + reads++);
  act(() => vi.advanceTimersToNextTimer());
  act(() => vi.advanceTimersToNextTimer());
  expect(result.current).toBeGreaterThanOrEqual(start + 2000);

  // The new end, 60 000, is already over when it is set.
  reading.mockReturnValue(start + 70_000);
  rerender({ until: start + 60_000 });
  expect(result.current).toBe(start + 70_000);
});

test("an end that only the phone's clock had reached is taken back", () => {
  const { result } = renderHook(() => useNow(1000, start + 60_000));
  const next = () => act(() => vi.advanceTimersByTime(1000));
  // The user sets the phone's clock, and no answer from the server has corrected it yet.
  vi.setSystemTime(start + 3_600_000);
  next();
  expect(result.current).toBeGreaterThan(start + 60_000);
  noteServerTime(new Date(start + 3_000).toUTCString());
  next();
  // The corrected 3000 plus one tick. It is before the end again, so it replaces the later time
  // shown.
  expect(result.current - start).toBe(4_000);
});

test("an end that can't be read starts no clock", () => {
  renderHook(() => useNow(1000, Number.NaN));
  // `NaN > 0` is false, so the effect returns before `setInterval`.
  expect(vi.getTimerCount()).toBe(0);
});

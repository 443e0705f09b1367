/*
 * Tests the path of a position from the device to the outbox: its conversion to a trail point, the
 * gathering into batches and the limit on batches that wait. The first two are tested directly,
 * the last through the whole hook with a replaced `geolocation.watch`.
 */
import type { GpsTrailPoint } from "@quorvel/contract/geo";
import { renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { geolocation } from "#/platform/location/geolocation";
import { useOutbox } from "#/session/outbox";
import { GpsTrailBuffer, MOST_BATCHES, trailPointOf, useTaskGpsTrail } from "./gpsTrail";

const fix = {
  latitude: 56.8587,
  longitude: 35.9176,
  timestamp: Date.UTC(2026, 2, 2, 9),
  speed: null,
};

// Seven points in batches of three leave as 3 and 3 by themselves, and the first `drain` sends the
// last one. The second `drain` finds nothing and must not send an empty batch.
test("every point leaves once, in full batches and with what is left at the end", () => {
  const sent: GpsTrailPoint[][] = [];
  const buffer = new GpsTrailBuffer((points) => sent.push(points), 3);
  const points = Array.from({ length: 7 }, (_, i) =>
    trailPointOf({ ...fix, accuracy: null, timestamp: fix.timestamp + i }),
  );
  for (const point of points) buffer.add(point);
  buffer.drain();
  buffer.drain();
  expect(sent.map((batch) => batch.length)).toEqual([3, 3, 1]);
  expect(sent.flat()).toEqual(points);
});

test.each([
  [12.6, { accuracyM: 13 }],
  [0, { accuracyM: 0 }],
  [-1, {}],
  [Number.NaN, {}],
  [null, {}],
])("an accuracy of %s metres is sent only when it means something", (accuracy, sent) => {
  expect(trailPointOf({ ...fix, accuracy })).toEqual({
    lat: 56.8587,
    lng: 35.9176,
    recordedAt: "2026-03-02T09:00:00.000Z",
    ...sent,
  });
});

test("a long time without a network keeps only the latest batches, without a gap", () => {
  // Holds the listener that the hook hands to `watch`, so that the test can report positions
  // itself.
  let tell: Parameters<typeof geolocation.watch>[1] = () => {};
  vi.spyOn(geolocation, "watch").mockImplementation((_, listener) => {
    tell = listener;
    return () => {};
  });
  const { unmount } = renderHook(() => useTaskGpsTrail("a task", true));
  // Time for two batches more than are kept: 242 batches of 8 points, 30 seconds apart, make
  // 58,080 seconds. Positions come every 5 seconds, so the hook has to skip five of every six.
  const seconds = (MOST_BATCHES + 2) * 8 * 30;
  for (let second = 0; second < seconds; second += 5) {
    tell({ ...fix, accuracy: 8, timestamp: fix.timestamp + second * 1000 });
  }
  unmount();
  const kept = useOutbox
    .getState()
    .items.flatMap(({ payload }) =>
      "points" in payload ? [payload.points.map(({ recordedAt }) => Date.parse(recordedAt))] : [],
    );
  expect(kept).toHaveLength(MOST_BATCHES);
  const times = kept.flat();
  // The newest point must survive, which shows that the oldest batches were the ones dropped.
  expect(times.at(-1)).toBe(fix.timestamp + (seconds - 30) * 1000);
  // The set of gaps between neighbours shrinks to one value only if no point is missing, even
  // where two batches meet.
  expect(new Set(times.slice(1).map((time, at) => time - (times[at] ?? 0)))).toEqual(
    new Set([30_000]),
  );
});

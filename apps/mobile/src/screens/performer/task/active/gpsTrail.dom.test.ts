import type { GpsTrailPoint } from "@quorvel/contract/geo";
import { expect, test } from "vitest";
import { GpsTrailBuffer, trailPointOf } from "./gpsTrail";

const fix = {
  latitude: 56.8587,
  longitude: 35.9176,
  timestamp: Date.UTC(2026, 2, 2, 9),
  speed: null,
};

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

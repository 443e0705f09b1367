import type { GpsTrailPoint } from "@quorvel/contract/geo";
import { useEffect, useState } from "react";
import { serverTimeOf } from "#/base/serverClock";
import { geolocation } from "#/platform/location/geolocation";
import type { WatchedFix } from "#/platform/location/geolocation.types";
import { useOutbox } from "#/session/outbox";

export const GPS_TRAIL_BATCH_SIZE = 8;
export const GPS_TRAIL_DISTANCE_FILTER_M = 30;
const INTERVAL_MS = 30_000;

/** Gathers points, so that few items wait on the device and few requests go out. */
export class GpsTrailBuffer {
  private points: GpsTrailPoint[] = [];

  constructor(
    private readonly flush: (points: GpsTrailPoint[]) => void,
    private readonly batchSize = GPS_TRAIL_BATCH_SIZE,
  ) {}

  get size(): number {
    return this.points.length;
  }

  add(point: GpsTrailPoint): void {
    this.points.push(point);
    if (this.points.length >= this.batchSize) this.drain();
  }

  drain(): void {
    const { points } = this;
    if (points.length === 0) return;
    this.points = [];
    this.flush(points);
  }
}

export function trailPointOf({ latitude, longitude, accuracy, timestamp }: WatchedFix) {
  // iOS reports a negative accuracy for a fix that it doesn't trust, and the server refuses one.
  const isKnown = typeof accuracy === "number" && Number.isFinite(accuracy) && accuracy >= 0;
  return {
    lat: latitude,
    lng: longitude,
    ...(isKnown && { accuracyM: Math.round(accuracy) }),
    recordedAt: serverTimeOf(timestamp).toISOString(),
  };
}

/** Android may report a position a little before the interval is over. */
const EARLIEST_MS = INTERVAL_MS - 1000;
/** Sixteen hours without a network. After that the oldest batch makes room for the next. */
export const MOST_BATCHES = 240;

function keepBatch(taskId: string, points: GpsTrailPoint[]): void {
  const { items, enqueue, remove } = useOutbox.getState();
  const waiting = items.filter(({ kind }) => kind === "gps.trail");
  try {
    for (const { id } of waiting.slice(0, 1 - MOST_BATCHES)) remove(id);
    enqueue({ kind: "gps.trail", taskId, payload: { points } });
  } catch (error) {
    // A full disk costs a piece of the trail, not the screen.
    console.warn("[gps-trail] a batch was not kept:", error);
  }
}

/** Records where the device is while the performer is at a task, to settle disputes later. */
export function useTaskGpsTrail(taskId: string, enabled: boolean): void {
  const [buffer] = useState(() => new GpsTrailBuffer((points) => keepBatch(taskId, points)));
  useEffect(() => {
    if (!enabled) return undefined;
    let last = Number.NEGATIVE_INFINITY;
    const record = (fix: WatchedFix) => {
      // iOS and browsers report every position, whatever interval they are asked for. `abs`: the
      // clock may have been set back since the last one.
      if (Math.abs(fix.timestamp - last) < EARLIEST_MS) return;
      last = fix.timestamp;
      buffer.add(trailPointOf(fix));
    };
    const settings = { distance: GPS_TRAIL_DISTANCE_FILTER_M, interval: INTERVAL_MS };
    const stop = geolocation.watch(settings, record);
    return () => {
      stop();
      buffer.drain();
    };
  }, [buffer, enabled]);
}

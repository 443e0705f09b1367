import type { RoutePointView } from "@quorvel/contract/route";
import { expect, it } from "vitest";
import type { OutboxItem } from "#/session/outbox";
import { nextStop, unrecordedStop } from "./nextStop";

const stop = (seq: number, arrivedAt: string | null = null) =>
  ({ seq, operation: "pickup", arrivedAt }) as RoutePointView;
const received = (seq: number) => ({ seq, kind: "received", places: 1 }) as never;
const NOW = "2026-03-02T09:00:00Z";

const seqOf = (points: RoutePointView[], facts: never[] = [], items: OutboxItem[] = []) =>
  nextStop({ points, facts, cargoVersion: 6 }, items, "task")?.seq;

it("stays at a stop until its cargo is recorded, also out of the route's order", () => {
  expect(seqOf([stop(1), stop(2)])).toBe(1);
  expect(seqOf([stop(1), stop(2, NOW)])).toBe(2);
  expect(seqOf([stop(1, NOW), stop(2)], [received(1)])).toBe(2);
  expect(seqOf([stop(1, NOW)], [received(1)])).toBeUndefined();
});

it("moves on after an arrival without a network, and back when the server refuses it", () => {
  const arrival = (state: string) =>
    ({ kind: "task.route.arrive", taskId: "task", state, payload: { seq: 1 } }) as OutboxItem;
  const points = [stop(1), stop(2)];
  expect(seqOf(points, [received(1)], [arrival("queued")])).toBe(2);
  expect(seqOf(points, [received(1)], [arrival("conflicted")])).toBe(1);
});

it("finds the stop whose missing record makes the server refuse the report", () => {
  const unrecorded = (points: RoutePointView[], facts: never[], cargoVersion = 6) =>
    unrecordedStop({ points, facts, cargoVersion } as never, [], "task")?.seq;
  const points = [stop(1, NOW), stop(2, NOW)];
  expect(unrecorded(points, [received(2)])).toBe(1);
  expect(unrecorded([stop(1), stop(2, NOW)], [])).toBe(2);
  expect(unrecorded(points, [received(1), received(2)])).toBeUndefined();
  expect(unrecorded(points, [], 5)).toBeUndefined();
});

import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { type ReactNode, useImperativeHandle } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { MapViewProps, PolylineProps } from "#/platform/map/mapView.types";
import { RouteMap, type RouteMapPoint } from "./RouteMap";
import { TaskMiniMap } from "./TaskMiniMap";

/** Stands in for the map: notes what it is told and reports what a test wants. */
const map = vi.hoisted(() => ({
  moves: [] as unknown[],
  line: undefined as unknown,
  load: () => {},
  stop: (_zoom: number) => {},
}));
vi.mock("#/platform/map/mapView", () => ({
  MapView({ ref, children, onMapLoaded, onCameraPositionChangeEnd }: MapViewProps) {
    useImperativeHandle(ref, () => ({
      fitMarkers: (points) => map.moves.push({ fit: points.length }),
      setCenter: ({ lat, zoom }) => map.moves.push({ lat, zoom }),
      setZoom: (zoom) => map.moves.push({ zoom }),
    }));
    map.load = () => onMapLoaded?.();
    map.stop = (zoom) =>
      onCameraPositionChangeEnd?.({ point: { lat: 0, lon: 0 }, zoom, reason: "GESTURES" });
    return children;
  },
  Marker: ({ children }: { children: ReactNode }) => children,
  Polyline: ({ points }: PolylineProps) => {
    map.line = points;
    return null;
  },
  Circle: () => null,
}));

vi.mock("../kit/Icon", () => ({ Icon: () => null }));
vi.mock("./CategoryIcon", () => ({ CategoryIcon: () => null }));

beforeEach(() => {
  map.moves = [];
  map.line = undefined;
});

afterEach(cleanup);

/** What the map was told since the last time. */
const moves = () => map.moves.splice(0);
const press = (name: string) => fireEvent.click(screen.getByRole("button", { name }));

const task = { taskLat: 56.8587, taskLng: 35.9176, category: "LOAD", showUserPosition: false };
const live = { lat: 56.87, lng: 35.93 };
const east = (degrees: number) => ({ lat: task.taskLat, lng: task.taskLng + degrees });

test("a task's map shows a meeting point only where it stands apart from the task", () => {
  const { rerender } = render(<TaskMiniMap {...task} meetingPoint={east(0.00054)} />);
  expect(map.moves, "nothing moves before the map has loaded").toEqual([]);
  act(map.load);
  expect(moves()).toEqual([{ lat: task.taskLat, zoom: 15 }]);
  expect(screen.queryByRole("button", { name: "К месту встречи" })).toBeNull();

  rerender(<TaskMiniMap {...task} meetingPoint={east(0.001)} />);
  expect(moves()).toEqual([{ fit: 2 }]);
  press("К месту встречи");
  expect(moves()).toEqual([{ lat: task.taskLat, zoom: 15 }]);
});

test("a performer who comes is brought into view, and one who moves leaves the camera alone", () => {
  const { rerender } = render(<TaskMiniMap {...task} meetingPoint={east(0.001)} />);
  act(map.load);
  moves();
  rerender(<TaskMiniMap {...task} meetingPoint={east(0.001)} livePoint={live} />);
  expect(moves()).toEqual([{ fit: 3 }]);
  expect(map.line).toEqual([
    { lat: live.lat, lon: live.lng },
    { lat: task.taskLat, lon: task.taskLng + 0.001 },
  ]);
  rerender(<TaskMiniMap {...task} meetingPoint={east(0.001)} livePoint={{ ...live, lat: 56.8 }} />);
  expect(moves()).toEqual([]);
});

const route: RouteMapPoint[] = [
  { seq: 1, operation: "both", lat: 56.86, lng: 35.9 },
  { seq: 2, operation: "dropoff", lat: 56.84, lng: 35.95 },
];

test("zoom buttons step from what the map last reported, within its limits", () => {
  render(<RouteMap points={route} />);
  act(map.load);
  press("Увеличить");
  expect(moves()).toEqual([{ fit: 2 }, { zoom: 14 }]);
  act(() => map.stop(20.4));
  press("Увеличить");
  press("Увеличить");
  expect(moves()).toEqual([{ zoom: 21 }]);
  act(() => map.stop(2));
  press("Уменьшить");
  expect(moves()).toEqual([]);
});

test.each([
  ["no point", [], null, []],
  ["one point", route.slice(0, 1), null, [{ lat: 56.86, zoom: 15 }]],
  ["one point and the performer", route.slice(0, 1), live, [{ fit: 2 }]],
  ["two points", route, null, [{ fit: 2 }]],
])("a route's map with %s", (_name, points, livePoint, expected) => {
  const { rerender } = render(<RouteMap points={points} livePoint={livePoint} />);
  act(map.load);
  expect(moves()).toEqual(expected);
  rerender(<RouteMap points={points.map((point) => ({ ...point }))} livePoint={livePoint} />);
  expect(moves(), "the same points once more").toEqual([]);
});

test("a route's legend names the operations that are there, in one order", () => {
  const { container, rerender } = render(<RouteMap points={route.toReversed()} livePoint={live} />);
  expect(container.textContent).toMatch(/Разгрузить\s*Разгрузить и загрузить\s*Исполнитель$/);
  rerender(<RouteMap points={[]} livePoint={live} />);
  expect(container.textContent).toBe("");
});

/*
 * Checks the pause after a removal by tapping one screen position twice, against the real draft
 * store and a fake clock.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { useCustCreateDraft } from "../draft";
import { PointActions } from "./PointActions";
import { makeRoutePoint } from "./routePoints";

// The icons' drawing library can't be loaded outside a bundle.
vi.mock("#/ui/kit/Icon", () => ({ Icon: () => null }));

/**
 * Subscribes to the route, so a removal renders again at once and the button with index 1 then
 * belongs to the next point.
 */
const Headers = () =>
  useCustCreateDraft(({ routePoints }) => routePoints).map(({ key }, index) => (
    <PointActions
      key={key}
      pointKey={key}
      index={index}
      isLast={false}
      isCollapsed={false}
      onToggle={() => {}}
      onMoved={() => {}}
    />
  ));

test("a second quick tap doesn't remove the point that has moved up", () => {
  vi.useFakeTimers();
  const points = Array.from({ length: 4 }, () => makeRoutePoint("pickup"));
  useCustCreateDraft.getState().set("routePoints", points);
  render(<Headers />);
  const tapTwice = () => {
    for (const _ of [1, 2]) fireEvent.click(screen.getByTestId("cust-create-route-remove-1"));
    return useCustCreateDraft.getState().routePoints;
  };
  // The first tap removes points[1]; the second lands on points[2], now at index 1, and is
  // ignored.
  expect(tapTwice()).toEqual([points[0], points[2], points[3]]);
  // 1000 ms is past the 500 ms pause, so the next first tap counts again.
  vi.advanceTimersByTime(1_000);
  expect(tapTwice()).toEqual([points[0], points[3]]);
});

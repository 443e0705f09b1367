/*
 * Tests that sharing works from the background service's callback alone, without waiting for the
 * half-minute timer. The service and the position are replaced, while requests get prepared
 * answers and are counted by `asked`.
 */
import { useQuery } from "@tanstack/react-query";
import { act } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { taskKey } from "#/api/keys";
import { geolocation } from "#/platform/location/geolocation";
import { trackingService } from "#/platform/location/trackingService";
import { answer, asked, render } from "#/testing/hooks";

const { useLocationSharing } = await import("./useLocationSharing");

const endService = vi.fn();
const start = vi.spyOn(trackingService, "start").mockReturnValue(endService);
/**
 * Plays a new position from the service by calling the listener that the hook passed as the fourth
 * argument of `start`. `act` waits for the promise it returns.
 */
const move = () => act(async () => start.mock.lastCall?.[3]());

beforeEach(() => {
  // Forgets calls from an earlier test, which would spoil the check that the service hasn't ended
  // yet.
  endService.mockClear();
  const fix = { latitude: 56.8587, longitude: 35.9176, speed: null, accuracy: 12 };
  vi.spyOn(geolocation, "getPosition").mockResolvedValue(fix);
});

test("in the background, where no timer runs, each new position of the service is shared", async () => {
  const sent: unknown[] = [];
  answer({
    "POST /users/me/location": (body) => {
      sent.push(body);
      return { status: 204 };
    },
  });

  render(() => useLocationSharing(true, "approach"));
  await vi.waitFor(() => expect(sent).toHaveLength(1));
  await move();
  // The phone may sleep as soon as the call is over, so the server has its answer by then.
  expect(sent).toEqual(Array(2).fill({ lat: 56.8587, lng: 35.9176, accuracyM: 12 }));
  // One request comes from the start of sharing and one from the move.
  expect(asked()).toHaveLength(2);
});

test("in the background, without a live channel, sharing still ends with the task", async () => {
  answer({ "POST /users/me/location": { status: 204 } });
  let status = "accepted";
  render(() => {
    const task = useQuery({ queryKey: taskKey("a task"), queryFn: async () => status });
    useLocationSharing(task.data === "accepted", "approach");
  });
  await vi.waitFor(() => expect(asked()).toHaveLength(1));
  await move();
  expect(endService).not.toHaveBeenCalled();

  // Nothing announces the change. The next move refetches the task, the hook then gets `active` as
  // false, and its cleanup ends the service.
  status = "cancelled_by_customer";
  await move();
  await vi.waitFor(() => expect(endService).toHaveBeenCalled());
});

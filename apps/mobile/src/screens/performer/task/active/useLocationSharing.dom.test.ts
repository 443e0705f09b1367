import { act } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { geolocation } from "../../../../platform/location/geolocation";
import { trackingService } from "../../../../platform/location/trackingService";
import { answer, asked, render } from "../../../../testing/hooks";

const { useLocationSharing } = await import("./useLocationSharing");

test("in the background, where no timer runs, each new position of the service is shared", async () => {
  const fix = { latitude: 56.8587, longitude: 35.9176, speed: null, accuracy: 12 };
  vi.spyOn(geolocation, "getPosition").mockResolvedValue(fix);
  const start = vi.spyOn(trackingService, "start");
  const sent: unknown[] = [];
  answer({
    "POST /users/me/location": (body) => {
      sent.push(body);
      return { status: 204 };
    },
  });

  render(() => useLocationSharing(true, "approach"));
  await vi.waitFor(() => expect(sent).toHaveLength(1));
  const onMove = start.mock.calls[0]?.[3];
  await act(async () => onMove?.());
  // The phone may sleep as soon as the call is over, so the server has its answer by then.
  expect(sent).toEqual(Array(2).fill({ lat: 56.8587, lng: 35.9176, accuracyM: 12 }));
  expect(asked()).toHaveLength(2);
});

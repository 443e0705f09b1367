/*
 * Checks that a position request is answered from a running watch's latest fix.
 */
import { expect, it, vi } from "vitest";
import { geolocation } from "./geolocation";

it("answers from a running watch, as a browser gives no new position to a person who stands still", async () => {
  const coords = { latitude: 56.86, longitude: 35.91, speed: null, accuracy: 10 };
  // The timer delays the fix until `watchPosition` has returned its id, as in a browser.
  const watchPosition = (tell: (fix: object) => void) => setTimeout(tell, 0, { coords });
  // While a watch runs, a browser answers only at the next movement.
  const getCurrentPosition = () => {};
  vi.stubGlobal("navigator", { geolocation: { watchPosition, getCurrentPosition } });
  await new Promise((resolve) => {
    geolocation.watch({ distance: 30, interval: 30_000 }, resolve);
  });
  // `getCurrentPosition` never calls back here, so the request can only resolve with the watch's
  // coordinates.
  const request = { enableHighAccuracy: true, timeout: 15_000, maximumAge: 30_000 };
  await expect(geolocation.getPosition(request)).resolves.toEqual(coords);
});

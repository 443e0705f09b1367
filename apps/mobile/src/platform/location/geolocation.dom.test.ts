import { expect, it, vi } from "vitest";
import { geolocation } from "./geolocation";

it("whoever stands still on a page that watches has a position for every question", async () => {
  const coords = { latitude: 56.86, longitude: 35.91, speed: null, accuracy: 10 };
  const watchPosition = (tell: (fix: object) => void) => setTimeout(tell, 0, { coords });
  // It waits for the next change.
  const getCurrentPosition = () => {};
  vi.stubGlobal("navigator", { geolocation: { watchPosition, getCurrentPosition } });
  await new Promise((resolve) => {
    geolocation.watch({ distance: 30, interval: 30_000 }, resolve);
  });
  const request = { enableHighAccuracy: true, timeout: 15_000, maximumAge: 30_000 };
  await expect(geolocation.getPosition(request)).resolves.toEqual(coords);
});

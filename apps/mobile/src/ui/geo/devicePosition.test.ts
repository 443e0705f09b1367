import { beforeEach, expect, test, vi } from "vitest";
import { getDevicePosition } from "./devicePosition";

const getPosition = vi.hoisted(() => vi.fn());
vi.mock("#/platform/location/geolocation", () => ({ geolocation: { getPosition } }));

const tver = { latitude: 56.8587, longitude: 35.9176, speed: null, accuracy: null };
const rough = { enableHighAccuracy: false, timeout: 8000, maximumAge: 60_000 };
const exact = { enableHighAccuracy: true, timeout: 15_000, maximumAge: 60_000 };

beforeEach(() => {
  getPosition.mockReset();
});

test("tries a rough position first and an exact one after it", async () => {
  getPosition.mockRejectedValueOnce(new Error("timed out")).mockResolvedValueOnce(tver);
  expect(await getDevicePosition()).toEqual({ lat: 56.8587, lng: 35.9176 });
  expect(getPosition.mock.calls).toEqual([[rough], [exact]]);
});

test("an exact position is tried once, and a fresh one is never a remembered one", async () => {
  getPosition.mockRejectedValue(new Error("no signal"));
  await expect(getDevicePosition({ highAccuracy: true, fresh: true })).rejects.toThrow("no signal");
  expect(getPosition.mock.calls).toEqual([[{ ...exact, maximumAge: 0 }]]);
});

test.each([
  [
    { speed: 10, accuracy: 12 },
    { speedKmh: 36, accuracyM: 12 },
  ],
  [
    { speed: 0, accuracy: 0 },
    { speedKmh: 0, accuracyM: 0 },
  ],
  [{ speed: -1, accuracy: null }, {}],
])("of %o it tells %o", async (given, told) => {
  getPosition.mockResolvedValue({ ...tver, ...given });
  expect(await getDevicePosition()).toEqual({ lat: 56.8587, lng: 35.9176, ...told });
});

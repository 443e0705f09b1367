import { act, renderHook } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { useDeviceLocation } from "./useDeviceLocation";

const device = vi.hoisted(() => ({
  isGranted: vi.fn(),
  request: vi.fn(),
  getPosition: vi.fn(),
  leaveBreadcrumb: vi.fn(),
}));
vi.mock("#/platform/location/locationPermission", () => ({ locationPermission: device }));
vi.mock("#/platform/location/geolocation", () => ({ geolocation: device }));
vi.mock("#/platform/system/crash", () => ({ crash: device }));

const fix = { latitude: 56.8587, longitude: 35.9176, speed: null, accuracy: 20 };
const here = { lat: 56.8587, lng: 35.9176 };

beforeEach(() => {
  vi.resetAllMocks();
  device.isGranted.mockResolvedValue(false);
  device.getPosition.mockResolvedValue(fix);
});

const show = async (autoRestore = false) => {
  const shown = renderHook(() => useDeviceLocation({ autoRestore }));
  await act(async () => {});
  return shown;
};

test("a permission given earlier brings the position at once, a missing one changes nothing", async () => {
  const { result: unknown } = await show(true);
  expect(unknown.current).toMatchObject({ permission: "unknown", location: null });
  expect(device.request).not.toHaveBeenCalled();

  device.isGranted.mockResolvedValue(true);
  const { result: known } = await show(true);
  expect(known.current).toMatchObject({ permission: "granted", location: here });
});

test.each([
  ["granted", true, { permission: "granted", location: here, gpsError: "none" }],
  ["denied", true, { permission: "denied", location: null, gpsError: "none" }],
  ["restricted", true, { permission: "restricted", location: null, gpsError: "none" }],
  ["granted", false, { permission: "granted", location: null, gpsError: "unavailable" }],
])("after the answer %s with a signal (%s) the screen knows %o", async (answer, signal, known) => {
  device.request.mockResolvedValue(answer);
  if (!signal) device.getPosition.mockRejectedValue(new Error("no signal"));
  const { result } = await show();
  let done = Promise.resolve();
  act(() => {
    done = result.current.request();
  });
  expect(result.current.requesting).toBe(true);
  await act(() => done);
  expect(result.current).toMatchObject({ ...known, requesting: false });
  expect(device.leaveBreadcrumb).toHaveBeenCalledTimes(signal ? 0 : 1);
});

test("a position that the user asked for outlives the failure of the silent search", async () => {
  device.isGranted.mockResolvedValue(true);
  device.request.mockResolvedValue("granted");
  let fail = (_error: Error) => {};
  device.getPosition.mockReturnValueOnce(
    new Promise((_, reject) => {
      fail = reject;
    }),
  );
  const { result } = await show(true);
  await act(() => result.current.request());
  device.getPosition.mockRejectedValue(new Error("no signal"));
  await act(async () => fail(new Error("timed out")));
  expect(result.current).toMatchObject({ location: here, gpsError: "unavailable" });
});

test("a screen that was left asks for no position", async () => {
  let answer = (_status: string) => {};
  device.request.mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const { result, unmount } = await show();
  const done = act(() => result.current.request());
  unmount();
  answer("granted");
  await done;
  expect(device.getPosition).not.toHaveBeenCalled();
});

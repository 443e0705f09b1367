/*
 * Follows one incident without photos through `useIncidentReport` and the real outbox store, while
 * the search for a position is held open by the test.
 */
import { act, renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { geolocation } from "#/platform/location/geolocation";
import type { DeviceFix } from "#/platform/location/geolocation.types";
import { useOutbox } from "#/session/outbox";
import { useIncidentReport } from "./useIncidentReport";

// The system's camera and gallery, which no incident without photos needs.
vi.mock("#/platform/pictures/photoPicker", () => ({}));

test("an incident is written down while its place is still looked for, and goes out with it", async () => {
  // Resolves the pending position, so the test decides when the search ends.
  let find: (fix: DeviceFix) => void = () => {};
  vi.spyOn(geolocation, "getPosition").mockReturnValue(
    new Promise((resolve) => {
      find = resolve;
    }),
  );
  const onSaved = vi.fn();
  const { result } = renderHook(() =>
    useIncidentReport({ taskId: "a task", cargo: false, onSaved }),
  );
  act(() => result.current.setReason("breakdown"));
  act(() => result.current.save());
  const { syncable } = useOutbox.getState();
  expect(useOutbox.getState().items).toMatchObject([{ payload: { reason: "breakdown" } }]);
  // The item is stored but not yet due, because its retry time lies ahead until the place is
  // known. Otherwise it could be sent without its location.
  expect(syncable()).toEqual([]);

  await act(async () => find({ latitude: 56.85, longitude: 35.9, speed: null, accuracy: 8 }));
  expect(onSaved).toHaveBeenCalledOnce();
  expect(syncable()).toMatchObject([{ payload: { location: { lat: 56.85, lng: 35.9 } } }]);
});

/*
 * Runs the real form hook with its draft store and outbox, while the photo module, the position
 * and the dialogs are mocked. The first test fails a save for lack of a position, opens the form
 * again, saves it, and then looks at the queued fact. The second cancels a form that holds a
 * photo. Both use the same handover, and so the same entry in the store.
 */
import { act } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import type { DeviceFix } from "#/platform/location/geolocation.types";
import { cache, render } from "#/testing/hooks";
import { expectedPlaces, queuedFacts } from "./expectedPlaces";

const COPY = "file:///phone/offline-media/box.jpg";
/**
 * Collects the addresses which the draft store hands over for deletion.
 */
const discarded: string[] = [];
// Vitest lifts this call above the imports. The mocked functions read COPY and discarded only when
// they are called, and the modules under test are imported below, after both constants have their
// values.
vi.mock("../../photos/proofPhoto", () => ({
  takeProofPhoto: async () => COPY,
  useRecoveredProof: () => {},
  discardProofPhotos: (uris: string[]) => discarded.push(...uris),
}));

const { geolocation } = await import("#/platform/location/geolocation");
const { useOutbox } = await import("#/session/outbox");
const { AppDialog } = await import("#/ui/dialog/dialogStore");
const { useFactForm } = await import("./useFactForm");

const HANDOVER = { taskId: "a task", seq: 1, kind: "received" } as const;
/**
 * Each call renders a new instance of the hook, so whatever it shows from earlier comes from
 * shared state and not from the previous screen.
 */
const open = () =>
  render(() => useFactForm({ ...HANDOVER, expected: 3, onPhotosPending: () => {} }));

afterEach(() => void vi.restoreAllMocks());

test("a handover is kept where no position is found, and saved once elsewhere", async () => {
  const told = vi.spyOn(AppDialog, "alert").mockReturnValue();
  vi.spyOn(console, "warn").mockReturnValue();
  const position = vi.spyOn(geolocation, "getPosition").mockRejectedValue(new Error("no signal"));
  const inside = open();
  act(() => inside.current.open());
  act(() => inside.current.edit({ places: "3", condition: "cargo_damaged", remarks: "Скол" }));
  await act(async () => inside.current.addPhoto());
  await act(async () => inside.current.save());
  await vi.waitFor(() => expect(told).toHaveBeenCalledOnce());
  expect(useOutbox.getState().items).toEqual([]);

  // Outside the warehouse, the performer opens the screen again.
  let find: (fix: DeviceFix) => void = () => {};
  // This promise stays pending until find is called, which keeps the save running long enough to
  // look at it from another instance.
  position.mockReturnValue(
    new Promise((resolve) => {
      find = resolve;
    }),
  );
  const outside = open();
  expect(outside.current).toMatchObject({ isOpen: true, draft: { places: "3" }, photos: [COPY] });
  act(() => outside.current.save());
  // This instance never called save itself. It is busy because the running step is looked up by
  // the key of the handover.
  const again = open();
  await vi.waitFor(() => expect(again.current.busy).toBe(true));
  await act(async () => find({ latitude: 56.85, longitude: 35.9, speed: null, accuracy: 8 }));
  // The outbox is read only once no mutation is running, since the fact is recorded inside one.
  await vi.waitFor(() => expect(cache.isMutating()).toBe(0));
  expect(useOutbox.getState().items).toMatchObject([
    { payload: { places: 3, remarks: "Скол", pendingPhotoUris: [COPY] } },
  ]);
  expect(again.current).toMatchObject({ isOpen: false, busy: false, photos: [] });

  // The unloading expects the same number even while the record of the loading waits in the outbox.
  const known = queuedFacts(useOutbox.getState().items, HANDOVER.taskId);
  // The order gives no number of places, so the 3 comes from the queued fact of the pickup at seq
  // 1.
  expect(expectedPlaces("delivered", { places: null, pickupSeqs: [1] }, known)).toBe(3);
});

test("cancelling the form deletes its photos", async () => {
  const form = open();
  await act(async () => form.current.addPhoto());
  await vi.waitFor(() => expect(form.current.photos).toEqual([COPY]));
  // The save in the first test emptied its form too and so reported the same address. Without this
  // reset the list could hold it twice.
  discarded.length = 0;
  act(() => form.current.cancel());
  expect(discarded).toEqual([COPY]);
});

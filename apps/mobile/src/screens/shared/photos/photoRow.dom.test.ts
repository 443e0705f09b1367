/*
 * Drives `usePhotoRow` with a fake picker and with uploads that the tests answer, fail or leave
 * hanging. Photos are kept outside the hook, so unmounting one row and opening another under the
 * same form name plays a user who leaves and returns. The tests check that each photo gets to its
 * own form, or to none once it is unwanted.
 */
import { act, renderHook } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { create } from "#/i18n/ru/mode/customer/create";
import { clearPersonalStorage } from "#/session/personalStorage";
import { useAuthStore } from "#/session/session";
import { AppDialog } from "#/ui/dialog/dialogStore";
import type { ArrivedPhoto } from "./formPhotos";

const photo = { uri: "data:image/jpeg,photo" };
const photoPicker = { choose: vi.fn(), recover: vi.fn() };
// Has to run before the dynamic import below, since `vi.doMock` affects only later imports.
vi.doMock("#/platform/pictures/photoPicker", () => ({ photoPicker }));
const { usePhotoRow } = await import("./usePhotoRow");

const arrived = { key: "key", uri: "file:///shown.jpg" };

beforeEach(() => {
  // Clearing also empties the photo store. That ends the wait for an upload left hanging by an
  // earlier test, which would otherwise block the queue that all rows share.
  clearPersonalStorage();
  photoPicker.choose.mockReset().mockResolvedValue(photo);
  // Answers the question for the source at once by pressing the gallery button, so `add` leads
  // straight to `choose`.
  vi.spyOn(AppDialog, "alert").mockImplementation((_title, _text, buttons) =>
    buttons?.find(({ text }) => text === create.photos_source_library)?.onPress?.(),
  );
});

/**
 * Mounts a row the way a form would. By default each upload succeeds with `arrived`; a test passes
 * its own `upload` to control the outcome.
 */
function open(form: string, upload = vi.fn(async (_uri: string) => arrived)) {
  const onArrived = vi.fn<(photo: ArrivedPhoto) => void>();
  const row = { form, row: "", upload, onArrived, pickerError: "", keepExif: false, name: "Test" };
  const { result, unmount } = renderHook(() => usePhotoRow(row));
  const add = () => act(async () => result.current.add());
  return { row: result, add, upload, onArrived, unmount };
}

test("a photo gets to its form even if the application ended behind the camera", async () => {
  // The pick stays open for good, so the note of the waiting place isn't removed and the next
  // mount can claim it.
  photoPicker.choose.mockReturnValue(new Promise(() => {}));
  photoPicker.recover.mockResolvedValue(photo);
  const before = open("report 1");
  await before.add();
  expect(photoPicker.choose).toHaveBeenCalledOnce();
  before.unmount();

  const other = open("report 2");
  const same = open("report 1");
  await vi.waitFor(() => expect(same.onArrived).toHaveBeenCalledExactlyOnceWith(arrived));
  expect(other.upload).not.toHaveBeenCalled();
  expect(photoPicker.recover).toHaveBeenCalledOnce();
});

test("a photo whose upload failed stays, and can be sent again later", async () => {
  // Only the first call is rejected. Both rows share this mock, so sending again from the second
  // one succeeds.
  const upload = vi.fn(async () => arrived).mockRejectedValueOnce(new Error("no way"));
  const first = open("claim", upload);
  await first.add();
  await vi.waitFor(() => expect(first.row.current.error).not.toBeNull());
  expect(first.row.current.coming).toMatchObject([{ isGoing: false }]);
  first.unmount();

  const second = open("claim", upload);
  await act(async () => second.row.current.sendAgain?.());
  await vi.waitFor(() => expect(second.onArrived).toHaveBeenCalledExactlyOnceWith(arrived));
  expect(second.row.current).toMatchObject({ coming: [], error: null });
});

test("the next photo can be taken during an upload, and both arrive in order", async () => {
  const answers: ((photo: ArrivedPhoto) => void)[] = [];
  const upload = vi.fn(() => new Promise<ArrivedPhoto>((resolve) => answers.push(resolve)));
  const { row, add, onArrived } = open("report", upload);
  await add();
  await add();
  expect(row.current.coming).toHaveLength(2);
  for (const key of ["one", "two"]) {
    // Uploads run one at a time, so just one resolver may be waiting. `pop` empties the list, and
    // a length of 1 in the next round shows that the second upload began after the first had
    // ended.
    await vi.waitFor(() => expect(answers).toHaveLength(1));
    await act(async () => answers.pop()?.({ key, uri: "" }));
  }
  expect(onArrived.mock.calls).toMatchObject([[{ key: "one" }], [{ key: "two" }]]);
});

test("a hanging photo can be removed, and the next one is uploaded at once", async () => {
  const upload = vi.fn(async (_uri: string) => arrived);
  upload.mockReturnValueOnce(new Promise(() => {}));
  const { row, add, onArrived } = open("weak line", upload);
  await add();
  await add();
  await vi.waitFor(() => expect(upload).toHaveBeenCalledOnce());
  // Removing the hanging photo ends its turn in the queue, although its promise never settles.
  // Only then does the second upload begin, and it gets the default answer.
  const [hanging] = row.current.coming;
  await act(async () => hanging && row.current.drop(hanging));
  await vi.waitFor(() => expect(onArrived).toHaveBeenCalledExactlyOnceWith(arrived));
  expect(row.current.coming).toEqual([]);
});

test("removing a photo that was uploaded meanwhile returns its key", async () => {
  let answer = (_: ArrivedPhoto) => {};
  const upload = () =>
    new Promise<ArrivedPhoto>((resolve) => {
      answer = resolve;
    });
  const before = open("slow line", vi.fn(upload));
  await before.add();
  before.unmount();
  const { row } = open("slow line");
  // Keeps the photo as it was before its upload ended, like a dialog that is still open. When
  // `drop` is called it has already left the store, so the key comes from those remembered on
  // arrival.
  const [coming] = row.current.coming;
  await act(async () => answer(arrived));
  expect(coming && row.current.drop(coming)).toBe("key");
});

test("a photo that is being uploaded when its user signs out gets into no form", async () => {
  let answer = (_: ArrivedPhoto) => {};
  const upload = vi.fn(
    () =>
      new Promise<ArrivedPhoto>((resolve) => {
        answer = resolve;
      }),
  );
  const { row, add, onArrived } = open("new task", upload);
  await add();
  await vi.waitFor(() => expect(upload).toHaveBeenCalled());
  // The store is emptied before the answer comes. The finished upload then no longer finds its
  // photo there and must not call `onArrived`.
  await act(async () => clearPersonalStorage());
  await act(async () => answer(arrived));
  expect(onArrived).not.toHaveBeenCalled();
  expect(row.current.coming).toEqual([]);
});

test("a photo that a lost session cut off is uploaded once its user is back", async () => {
  useAuthStore.setState({ userId: "person" });
  // Never answers, so the arrival expected below can only come from the second row's own upload.
  const endless = vi.fn(() => new Promise<ArrivedPhoto>(() => {}));
  const before = open("report", endless);
  await before.add();
  await vi.waitFor(() => expect(endless).toHaveBeenCalled());
  before.unmount();
  // The session is lost and the same user comes back. Nobody calls `sendAgain` afterwards: the new
  // row has to resume the upload by itself.
  useAuthStore.setState({ userId: null });
  useAuthStore.setState({ userId: "person" });
  const { onArrived } = open("report");
  await vi.waitFor(() => expect(onArrived).toHaveBeenCalledExactlyOnceWith(arrived));
});

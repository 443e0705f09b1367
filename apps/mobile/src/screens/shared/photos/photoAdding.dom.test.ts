/*
 * Plays an application that ends while a photo is being picked, and checks that the recovered
 * photo reaches the form that asked for it and no other.
 */
import { act, renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { create } from "../../../i18n/ru/mode/customer/create";
import { AppDialog } from "../../../ui/dialog/dialogStore";

const photo = { uri: "file:///photo.jpg" };
const photoPicker = { choose: vi.fn(), recover: vi.fn() };
// `vi.doMock` isn't hoisted, so the hook has to be imported after it, or it would load the real
// picker.
vi.doMock("../../../platform/pictures/photoPicker", () => ({ photoPicker }));
const { usePhotoAdding } = await import("./usePhotoAdding");

test("a photo finds its form again when the application ended behind the camera", async () => {
  const open = (form: string) => {
    const upload = vi.fn(async () => {});
    return { upload, ...renderHook(() => usePhotoAdding({ name: "Test", form, upload })) };
  };
  vi.spyOn(AppDialog, "alert").mockImplementation((_title, _text, buttons) =>
    buttons?.find(({ text }) => text === create.photos_source_library)?.onPress?.(),
  );
  // This pick never settles, so no code after it runs, just as when the application ends.
  photoPicker.choose.mockReturnValue(new Promise(() => {}));
  photoPicker.recover.mockResolvedValue(photo);
  const before = open("report 1");
  await act(async () => before.result.current.add());
  expect(photoPicker.choose).toHaveBeenCalledOnce();
  before.unmount();

  // The wrong form is opened first, so handing the photo to whichever comes first would fail.
  const other = open("report 2");
  const same = open("report 1");
  await vi.waitFor(() => expect(same.upload).toHaveBeenCalledExactlyOnceWith(photo));
  expect(other.upload).not.toHaveBeenCalled();
  expect(photoPicker.recover).toHaveBeenCalledOnce();
});

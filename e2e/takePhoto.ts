import type { Page } from "@playwright/test";
import { qrPicture } from "./qrPicture";

/** Calls `press`, which opens the camera or the gallery, and gives it a photo. */
export async function takePhoto(page: Page, press: () => Promise<void>) {
  const asked = page.waitForEvent("filechooser");
  await press();
  const photo = { name: "photo.png", mimeType: "image/png", buffer: qrPicture("Коробка") };
  await (await asked).setFiles(photo);
}

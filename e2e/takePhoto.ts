import type { Page } from "@playwright/test";
import { qrPicture } from "./qrPicture";

/** Presses what opens the camera, and takes a photo with it. */
export async function takePhoto(page: Page, press: () => Promise<void>) {
  const asked = page.waitForEvent("filechooser");
  await press();
  const photo = { name: "photo.png", mimeType: "image/png", buffer: qrPicture("Коробка") };
  await (await asked).setFiles(photo);
}

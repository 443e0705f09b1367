import type { Page } from "@playwright/test";

/** Shows a picture to all cameras of the page, in place of the one before. */
export async function holdBeforeCamera(page: Page, picture: Buffer) {
  const address = `data:image/png;base64,${picture.toString("base64")}`;
  await page.addInitScript(hold, address);
  // An empty page has no cameras yet: there the script above does it later.
  if (page.url().startsWith("http")) await page.evaluate(hold, address);
}

function hold(address: string) {
  const image = new Image();
  image.src = address;
  const held = window as { heldPicture?: HTMLImageElement };
  const isFirst = !held.heldPicture;
  held.heldPicture = image;
  if (!isFirst) return;

  navigator.mediaDevices.getUserMedia = async () => {
    const canvas = document.createElement("canvas");
    const context = canvas.getContext("2d");
    const draw = () => {
      const picture = held.heldPicture;
      if (!picture?.complete) return;
      if (canvas.width !== picture.width) canvas.width = picture.width;
      if (canvas.height !== picture.height) canvas.height = picture.height;
      context?.drawImage(picture, 0, 0);
    };
    await image.decode();
    draw();
    setInterval(draw, 100);
    return canvas.captureStream(10);
  };
}

/*
 * Checks the camera screen in a browser: what the photo contains, quick presses, closing during a
 * shot, the legibility of hints, and the answers to a missing permission or camera. The functions
 * at the end run inside the page. Playwright sends them there as text, so they may use browser
 * globals and their arguments but nothing else from this file. Those that replace browser methods
 * have to be added before `openCamera` loads the page.
 */
import { expect, type Page } from "@playwright/test";
import { test } from "../strictPage";
import { open } from "./page";

const upright = { width: 390, height: 844 };
const lying = { width: 844, height: 390 };

// Tests that set `navigator.mediaDevices.getUserMedia` themselves still win over this, whichever
// script runs first: a property of the object hides the one on its prototype.
test.beforeEach(({ page }) => page.addInitScript(makeCameraSmall));

async function openCamera(page: Page, wish: string) {
  await open(page, "camera");
  // A wide window shows the application in a narrow column, a phone on its side doesn't.
  await page.addStyleTag({ content: "body { max-width: none !important }" });
  // Exact, because names are otherwise matched as substrings, and one wish might be part of
  // another.
  await page.getByRole("button", { name: wish, exact: true }).click();
}

const shutter = (page: Page) => page.getByTestId("camera-shutter");
const count = (page: Page, photos: number) =>
  expect(page.getByText(`Снимков: ${photos}`)).toBeVisible();

// One upright and one sideways screen; `mirrored` tells that the photo has left and right swapped
// against what the screen showed.
for (const [overlay, viewport, mirrored] of [
  ["passport", upright, false],
  ["selfie", lying, true],
] as const) {
  test.describe(overlay, () => {
    test.use({ viewport });

    test("the photo shows what stood in the frame", async ({ page }) => {
      await page.addInitScript(paintCamera);
      await openCamera(page, overlay);
      await shutter(page).waitFor();
      // The rectangle in the SVG is the frame, and clipping the screenshot to it leaves just what
      // the user saw inside.
      const clip = (await page.locator("svg rect").boundingBox()) ?? undefined;
      const picture = await page.screenshot({ clip });
      // The screenshot goes back into the page as a data address, so that the same function reads
      // both pictures.
      const seen = await page.evaluate(readCorners, `data:;base64,${picture.toString("base64")}`);

      await shutter(page).click();
      const photo = await page.getByTestId("photo").locator("img").getAttribute("src");
      const [topLeft, topRight, bottomLeft, bottomRight] = await page.evaluate(
        readCorners,
        photo ?? "",
      );
      // Rearranges the corners of the photo into the order of the screen: for a mirrored view the
      // photo's top right is compared with the top left seen.
      const taken = mirrored
        ? [topRight, topLeft, bottomRight, bottomLeft]
        : [topLeft, topRight, bottomLeft, bottomRight];
      // Four corners with red and green give eight numbers, compared in pairs by position.
      const differences = taken
        .flat()
        .map((value = 0, at) => Math.abs(value - (seen.flat()[at] ?? 0)));
      // Scaling and compression shift colours a little: 120 against 124 passes. A swapped side or
      // a wrong crop moves the gradients much further.
      expect(Math.max(...differences)).toBeLessThan(6);
    });
  });
}

test("one press takes one photo, and the next may be asked for at once", async ({ page }) => {
  await openCamera(page, "Два снимка подряд");
  // The two presses come with almost no pause and must yield one photo. The request for the second
  // photo then appears, and a single press completes it.
  await shutter(page).dblclick();
  await expect(page.getByText("Снимите машину")).toBeVisible();
  await shutter(page).click();
  await count(page, 2);
  await expect.poll(() => page.evaluate(storedPhotos)).toBe(2);
});

test("a camera that is closed during the shot gives nothing", async ({ page }) => {
  await page.addInitScript(holdPhotos);
  // Asks again until a picture is waiting to be written, as `letPhotoGo` returns false for an
  // empty queue.
  const letPhotoGo = () =>
    expect.poll(() => page.evaluate(() => Reflect.get(window, "letPhotoGo")())).toBe(true);
  await openCamera(page, "face");
  await shutter(page).click();
  // Makes sure the shot is under way before the camera is closed; otherwise the test could close
  // an idle one.
  await expect(shutter(page)).toHaveAttribute("aria-busy", "true");
  await page.getByTestId("camera-close").click();
  await count(page, 0);
  // First the whole picture is stored, then what stood in the frame.
  await letPhotoGo();
  // Seeing one stored picture first gives the later zero its meaning, because the storage is also
  // empty at the start.
  await expect.poll(() => page.evaluate(storedPhotos)).toBe(1);
  await letPhotoGo();
  await expect.poll(() => page.evaluate(storedPhotos)).toBe(0);
  await count(page, 0);
});

for (const viewport of [
  upright,
  lying,
  { width: 320, height: 568 },
  { width: 768, height: 1024 },
]) {
  test.describe(`${viewport.width} × ${viewport.height}`, () => {
    test.use({ viewport });

    test("hints can be read, also in large type", async ({ page }, info) => {
      await openCamera(page, "passport");
      for (const overlay of [
        "face",
        "selfie",
        "documentPortrait",
        "vehicleLandscape",
        "passport",
      ]) {
        // The first round closes the camera opened above, and each later one closes that of the
        // round before. The passport therefore comes last in the list and is measured as well.
        await page.getByTestId("camera-close").click();
        await page.getByRole("button", { name: overlay, exact: true }).click();
        await shutter(page).waitFor();
        await page.screenshot({ path: info.outputPath(`${overlay}.png`) });
        // React Native for web marks its texts with `dir=auto`; the last visible one is taken for
        // the hint, so a text drawn after it would be measured instead.
        const hint = page.locator("[dir=auto]:visible").last();
        await hint.evaluate(({ style }) => {
          style.fontSize = "30px";
          style.lineHeight = "42px";
        });
        // A ratio of 1 demands the whole hint, not just a part of it.
        await expect(hint).toBeInViewport({ ratio: 1 });
        await page.screenshot({ path: info.outputPath(`${overlay}-large.png`) });
        const text = await hint.boundingBox();
        const button = await shutter(page).boundingBox();
        if (!text || !button) throw new Error("Nothing is drawn");
        // The hint must end above the shutter or to the left of it. A hint from 600 with a height
        // of 84 ends at 684 and clears a button that starts at 700.
        const above = text.y + text.height <= button.y;
        expect(above || text.x + text.width <= button.x, overlay).toBe(true);
      }
    });
  });
}

test.describe("without permission", () => {
  test.use({ permissions: [] });

  test("the screen says so and lets the user go", async ({ page }) => {
    await openCamera(page, "face");
    await expect(page.getByText("Нет доступа к камере.")).toBeVisible();
    await expect(page.getByRole("button", { name: "Открыть настройки" })).toBeVisible();
    await page.getByRole("button", { name: "Закрыть" }).click();
    await count(page, 0);
  });
});

test("without a camera the screen says so after a moment and lets the user go", async ({
  page,
}) => {
  await page.addInitScript(takeCameraAway);
  await openCamera(page, "face");
  // Has to be checked before the message, since the progress is gone once the message appears.
  await expect(page.getByRole("progressbar")).toBeVisible();
  await expect(page.getByText("Камера недоступна на этом устройстве.")).toBeVisible();
  await page.getByRole("button", { name: "Закрыть" }).click();
  await count(page, 0);
});

/** Chromium draws the pictures of its test camera itself: large ones keep every core busy. */
function makeCameraSmall() {
  const { getUserMedia } = MediaDevices.prototype;
  // An ordinary function, not an arrow, because the native method must be called on the
  // `MediaDevices` object that arrives as `this`. The constraints asked for are ignored.
  MediaDevices.prototype.getUserMedia = function () {
    return getUserMedia.call(this, { video: { width: 640, height: 360 } });
  };
}

function takeCameraAway() {
  navigator.mediaDevices.getUserMedia = async () => {
    throw new DOMException("Requested device not found", "NotFoundError");
  };
}

/** A picture that tells its points apart: red grows to the right, green grows downwards. */
function paintCamera() {
  navigator.mediaDevices.getUserMedia = async () => {
    const canvas = document.createElement("canvas");
    canvas.width = 1280;
    canvas.height = 720;
    const context = canvas.getContext("2d");
    // A captured canvas gives a new frame when it is drawn on, so it is repainted every 50 ms to
    // keep the stream alive.
    setInterval(() => {
      for (const [colour, right, down] of [
        ["#f00", 1280, 0],
        ["#0f0", 0, 720],
      ] as const) {
        const shades = context?.createLinearGradient(0, 0, right, down);
        shades?.addColorStop(0, "#000");
        shades?.addColorStop(1, colour);
        if (!context || !shades) return;
        // Red replaces the previous frame, then green is added to it. In the middle both are near
        // 128. Adding both would pile the colours up from frame to frame until they were full.
        context.globalCompositeOperation = right ? "source-over" : "lighter";
        context.fillStyle = shades;
        context.fillRect(0, 0, 1280, 720);
      }
    }, 50);
    return canvas.captureStream();
  };
}

/** Red and green near the four corners of a picture. */
async function readCorners(address: string) {
  const image = await createImageBitmap(await (await fetch(address)).blob());
  const canvas = new OffscreenCanvas(image.width, image.height);
  const context = canvas.getContext("2d");
  context?.drawImage(image, 0, 0);
  // Takes a place as a fraction of the size, so pictures of different sizes can be compared, and
  // drops blue and opacity.
  const colourAt = (x: number, y: number) =>
    Array.from(context?.getImageData(x * image.width, y * image.height, 1, 1).data ?? []).slice(
      0,
      2,
    );
  // Top left, top right, bottom left, bottom right: the test unpacks them in this order. In a
  // picture 1000 wide the columns are 80 and 920.
  return [colourAt(0.08, 0.08), colourAt(0.92, 0.08), colourAt(0.08, 0.92), colourAt(0.92, 0.92)];
}

/** Pictures are written one at a time, each when `letPhotoGo` has found it waiting. */
function holdPhotos() {
  const { convertToBlob } = OffscreenCanvas.prototype;
  const waiting: (() => void)[] = [];
  Object.assign(window, {
    letPhotoGo() {
      // First in, first out, so the pictures are released in the order in which they were asked
      // for.
      const next = waiting.shift();
      next?.();
      return next !== undefined;
    },
  });
  OffscreenCanvas.prototype.convertToBlob = async function (options) {
    // Puts the promise's own resolver into the queue; the real encoding starts once `letPhotoGo`
    // calls it.
    await new Promise<void>((go) => waiting.push(go));
    return convertToBlob.call(this, options);
  };
}

const storedPhotos = () =>
  new Promise<number>((resolve, reject) => {
    const opening = indexedDB.open("quorvel-files");
    opening.onerror = () => reject(opening.error);
    opening.onsuccess = () => {
      const keys = opening.result.transaction("entries").objectStore("entries").getAllKeys();
      // Keys in IndexedDB need not be strings, hence the conversion before the ending is compared.
      // Entries other than `.jpg` aren't counted.
      keys.onsuccess = () => resolve(keys.result.filter((key) => `${key}`.endsWith(".jpg")).length);
    };
  });

/*
 * Tests the kit's maps with real mouse, wheel and key events and a fixed user position. The map
 * page prints its last state as JSON, which report reads back; on the other pages the tests
 * measure where pins stand on the screen. Maps move with animation, so most expectations poll
 * until the value arrives, and plain ones follow once it has settled.
 */
import { expect, type Locator, type Page } from "@playwright/test";
import { test } from "../strictPage";
import { open } from "./page";

const user = { latitude: 56.8605, longitude: 35.905, accuracy: 100 };
test.use({
  viewport: { width: 390, height: 844 },
  geolocation: user,
  permissions: ["geolocation"],
});

type Report = {
  pressed: string;
  point: { lat: number; lon: number };
  zoom: number;
  reason: string;
};
/**
 * Parses the text afresh at each call, so a poll must call it again rather than reuse an earlier
 * result.
 */
const report = async (page: Page): Promise<Report> =>
  JSON.parse(await page.getByTestId("report").innerText());

/**
 * Gives a box in window pixels with its middle added, and throws for an element that is not drawn,
 * so a missing pin cannot pass as one at zero.
 */
const frameOf = async (place: Locator) => {
  const box = await place.boundingBox();
  if (!box) throw new Error("Not on the page");
  return { ...box, middle: { x: box.x + box.width / 2, y: box.y + box.height / 2 } };
};

async function drag(page: Page, from: { x: number; y: number }, by: { x: number; y: number }) {
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  // Eight small moves instead of one jump, so the map sees a drag in progress.
  await page.mouse.move(from.x + by.x, from.y + by.y, { steps: 8 });
  // Standing still before letting go leaves the map no speed to glide on.
  await page.waitForTimeout(100);
  await page.mouse.up();
}

test("a map moves by hand, wheel and keyboard, and tells who moved it", async ({ page }) => {
  await open(page, "map");
  const map = page.locator(".leaflet-container");
  await map.waitFor();

  await drag(page, { x: 100, y: 500 }, { x: -80, y: 0 });
  await expect.poll(() => report(page)).toMatchObject({ zoom: 12, reason: "GESTURES" });
  const dragged = (await report(page)).point.lon;
  // 80 pixels of a world that is 256 · 2¹² pixels wide.
  expect(dragged).toBeCloseTo(35.9176 + (80 * 360) / (256 * 2 ** 12), 3);

  await page.getByRole("button", { name: "Увеличить" }).click();
  await expect.poll(() => report(page)).toMatchObject({ zoom: 13, reason: "APPLICATION" });

  await map.focus();
  await page.keyboard.press("ArrowLeft");
  await expect.poll(async () => (await report(page)).point.lon).toBeLessThan(dragged);
  expect(await report(page)).toMatchObject({ reason: "GESTURES" });
  await page.keyboard.press("-");
  await expect.poll(() => report(page)).toMatchObject({ zoom: 12, reason: "GESTURES" });

  const { point } = await report(page);
  // Five steps out and five back in must end at the same zoom and exactly the same point, so
  // rounding may not add up on the way.
  for (const name of ["Уменьшить", "Увеличить"]) {
    for (let times = 1; times <= 5; times++) {
      const { zoom } = await report(page);
      await page.getByRole("button", { name }).click();
      // Waits for the zoom to change before the next press, so that no press falls into the change
      // before it.
      await expect.poll(async () => (await report(page)).zoom).not.toBe(zoom);
    }
  }
  expect(await report(page), "back at the same place").toMatchObject({ zoom: 12, point });

  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, -400);
  await expect.poll(async () => (await report(page)).zoom).toBeGreaterThan(12.5);
});

test("a map can be closed while it zooms", async ({ page }) => {
  await open(page, "map");
  await page.locator(".leaflet-container").waitFor();
  // The handle is fetched beforehand so that both clicks can run in one browser script, 100 ms
  // apart. Two separate Playwright clicks would leave the gap to chance, and the zoom might be
  // over.
  const close = await page.getByRole("button", { name: "Закрыть карту" }).elementHandle();
  await page.getByRole("button", { name: "Увеличить" }).evaluate(async (zoomIn, close) => {
    (zoomIn as HTMLElement).click();
    await new Promise((resolve) => setTimeout(resolve, 100));
    (close as HTMLElement).click();
  }, close);
  await expect(page.locator(".leaflet-container")).toHaveCount(0);
  // The library ends a zoom with a timer. If the timer throws, the scenario fails.
  await page.waitForTimeout(400);
});

test("a marker is pressed by hand and by keyboard, not by dragging the map", async ({ page }) => {
  await open(page, "map");
  const marker = page.getByRole("button", { name: "Задача b" });
  const { middle } = await frameOf(marker.locator("svg"));
  // The drag starts on the marker itself: the map must move, while "—" shows that no press was
  // reported.
  await drag(page, middle, { x: 60, y: 40 });
  await expect.poll(() => report(page)).toMatchObject({ pressed: "—", reason: "GESTURES" });
  await marker.locator("svg").click();
  await expect.poll(() => report(page)).toMatchObject({ pressed: "b" });
  await page.getByRole("button", { name: "Задача c" }).press("Enter");
  await expect.poll(() => report(page)).toMatchObject({ pressed: "c" });
});

test("a task's map fits all its points between its buttons", async ({ page }) => {
  await open(page, "taskMaps");
  const map = page.locator(".leaflet-container").first();
  const pins = map.locator(".leaflet-marker-icon > div");
  // The task, the meeting point, the performer and the user.
  await expect(pins).toHaveCount(4);
  const frame = await frameOf(map);
  const buttons = await frameOf(page.getByTestId("task-mini-map-center-all"));
  // Leaves out the fourth pin, the user's, which need not fit. The poll on the top edge waits for
  // the map to settle before the other edges are measured once.
  for (const pin of (await pins.all()).slice(0, 3)) {
    await expect.poll(async () => (await frameOf(pin)).y).toBeGreaterThan(frame.y);
    const { x, y, width, height } = await frameOf(pin);
    expect(x).toBeGreaterThan(frame.x);
    expect(x + width).toBeLessThan(frame.x + frame.width);
    expect(y + height).toBeLessThan(buttons.y);
  }
  await expect(map.locator("svg path").first()).toBeVisible();

  await page.getByRole("button", { name: "К исполнителю" }).click();
  await expect
    .poll(async () => (await frameOf(pins.nth(2))).middle.x)
    .toBeCloseTo(frame.middle.x, -1);

  await page.getByRole("button", { name: "Исполнитель", exact: true }).click();
  // Switching the performer off removes the button that leads there as well as the pin, so four
  // pins become three.
  await expect(page.getByRole("button", { name: "К исполнителю" })).toHaveCount(0);
  await expect(pins).toHaveCount(3);
});

test("pins and routes draw without complaint", async ({ page }) => {
  await open(page, "pins");
  // Moving from one hash to another does not reload the page, and the kit reads the name once. The
  // blank page between them forces a fresh start.
  await page.goto("about:blank");
  await open(page, "routeMaps");
  // Three stops, the performer and the user.
  await expect(page.getByTestId("task-route-map").locator(".leaflet-marker-icon")).toHaveCount(5);
});

test("a map shows the user's position and goes there", async ({ page }) => {
  await open(page, "taskMaps");
  const map = page.locator(".leaflet-container").first();
  const dot = map.locator("img");
  await expect(dot).toBeVisible();
  await page.getByRole("button", { name: "К моей позиции" }).click();
  const { middle } = await frameOf(map);
  await expect.poll(async () => (await frameOf(dot)).middle.x).toBeCloseTo(middle.x, -1);
  await expect.poll(async () => (await frameOf(dot)).middle.y).toBeCloseTo(middle.y, -1);
});

test.describe("without the permission", () => {
  // Overrides the permission granted at the top. The position itself stays set, but the browser
  // refuses to give it.
  test.use({ permissions: [] });

  test("a map says that it cannot show the user's position", async ({ page }) => {
    await open(page, "taskMaps");
    await expect(page.getByText("Позицию не определили")).toBeVisible();
    await expect(page.getByRole("button", { name: "К моей позиции" })).toBeDisabled();
    await expect(page.locator(".leaflet-container").first().locator("img")).toHaveCount(0);
  });
});

test("the map library comes with the first map", async ({ page }) => {
  const scripts: string[] = [];
  page.on("request", (request) => {
    if (request.resourceType() === "script") scripts.push(request.url());
  });
  await open(page, "pins");
  const atStart = scripts.length;
  await page.goto("about:blank");
  await open(page, "map");
  await page.locator(".leaflet-container").waitFor();
  // Both loads fetch the starting scripts, and the map adds one more: with 3 scripts at the start,
  // the total is 3 + 3 + 1 = 7. A library bundled into the start would leave out the 1.
  expect(scripts.length).toBe(atStart * 2 + 1);
});

import { controlOf, drawnBy, framesSlowed, noteDrawn, signIn } from "./page.mjs";

const OBSERVER = "+79000000003";
const CUSTOMER = "+79000000001";
const TASKS = 300;

/**
 * The observer's map of 300 tasks next to one of a few: whether it moves evenly on a slow phone, and
 * how many pins are drawn once it has moved and when one task appears.
 * @param {{ browser: import("@playwright/test").Browser, url: string }} preview
 * @returns {Promise<[name: string, value: string, empty?: string][]>}
 */
export async function observerMap({ browser, url }) {
  const sandbox = controlOf(url);
  const few = await openMap(browser, url);
  const fewFrames = await framesOf(browser, few);
  await few.context().close();

  await sandbox.fillFeed({ count: TASKS });
  const page = await openMap(browser, url);
  const frames = await framesOf(browser, page);
  const moved = await drawnBy(page, () => page.keyboard.press("ArrowLeft"));
  const appeared = await drawnBy(page, async () => {
    const title = "Новая задача";
    await sandbox.addTask({ customer: CUSTOMER, fields: { title } });
    await page.getByRole("button", { name: title }).waitFor({ state: "attached" });
  });
  const pins = await page.locator(pin).count();
  await page.context().close();
  return [
    [`frames dropped as a map of ${TASKS} tasks moves, slowed 4 times`, frames, fewFrames],
    [
      `pins drawn of ${pins} when it has moved · a task appears`,
      `${moved.drawn} · ${appeared.drawn}`,
    ],
  ];
}

const pin = ".leaflet-marker-icon";

async function openMap(browser, url) {
  const { stored } = await signIn(url, OBSERVER);
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
  });
  const page = await context.newPage();
  await page.addInitScript((entries) => Object.assign(localStorage, entries), stored);
  await noteDrawn(page, ["task", "onSelect"]);
  await page.goto(url);
  await page.locator(pin).first().waitFor({ state: "attached" });
  await page.getByRole("application").focus();
  await page.waitForTimeout(3000);
  return page;
}

/** Moves the map around a square by the keyboard, which gives the same movements every time. */
async function framesOf(browser, page) {
  const { shown, dropped } = await framesSlowed(browser, page, async () => {
    for (const side of ["Left", "Up", "Right", "Down"]) {
      await page.keyboard.press(`Arrow${side}`);
      await page.waitForTimeout(300);
    }
  });
  return `${dropped} of ${shown}`;
}

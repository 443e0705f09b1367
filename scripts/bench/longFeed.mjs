import { controlOf, drawnBy, loadWhole, noteDrawn, scrollSlowed, signIn } from "./page.mjs";

const PERFORMER = "+79000000002";
const CUSTOMER = "+79000000001";
const TASKS = 1000;
const TVER = { latitude: 56.8587, longitude: 35.9176 };

/**
 * A performer's feed of 1,000 tasks: whether it scrolls evenly on a slow phone, and how many cards
 * are drawn when one task appears or goes.
 * @param {{ browser: import("@playwright/test").Browser, url: string }} preview
 * @returns {Promise<[name: string, value: string, empty?: string][]>}
 */
export async function longFeed({ browser, url }) {
  const sandbox = controlOf(url);
  await sandbox.fillFeed({ count: TASKS });
  const { stored } = await signIn(url, PERFORMER);
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    geolocation: TVER,
    permissions: ["geolocation"],
  });
  const page = await context.newPage();
  await page.addInitScript((entries) => Object.assign(localStorage, entries), stored);
  await noteDrawn(page, ["item", "onOpen"]);
  await page.goto(url);
  const list = page.getByTestId("perf-feed-list");
  await page.getByTestId("perf-feed-card").first().waitFor();
  await list.evaluate(loadWhole);

  const { shown, dropped } = await scrollSlowed(browser, page, list);

  await list.evaluate((element) => {
    element.scrollTop = 0;
  });
  await page.waitForTimeout(2000);
  const title = "Новая задача";
  const { latitude: lat, longitude: lng } = TVER;
  const appeared = await drawnBy(page, async () => {
    const fields = { title, category: "COURIER", location: { lat, lng } };
    const { taskId } = await sandbox.addTask({ customer: CUSTOMER, fields });
    const event = { eventCode: "task_new_nearby", context: { taskId } };
    await sandbox.sendEvent({ phone: PERFORMER, ...event });
    await list.getByText(title).waitFor();
    return taskId;
  });
  const gone = await drawnBy(page, async () => {
    await sandbox.moveTask({ taskId: appeared.result, status: "cancelled_by_customer" });
    await list.getByText(title).waitFor({ state: "detached" });
  });
  await context.close();
  return [
    [`frames dropped in a feed of ${TASKS} tasks, slowed 4 times`, `${dropped} of ${shown}`],
    ["cards drawn when a task appears · goes", `${appeared.drawn} · ${gone.drawn}`],
  ];
}

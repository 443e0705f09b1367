import { controlOf, loadWhole, median, scrollSlowed, signIn } from "./page.mjs";

const CUSTOMER = "+79000000001";
const PERFORMER = "+79000000002";
const TASKS = 200;

/**
 * A customer's home with 200 tasks: whether it scrolls evenly on a slow phone, and how soon it tells
 * that a task was accepted.
 * @param {{ browser: import("@playwright/test").Browser, url: string }} preview
 * @returns {Promise<[name: string, value: string, empty?: string][]>}
 */
export async function customerHome({ browser, url }) {
  const sandbox = controlOf(url);
  const tasks = [];
  for (let count = 0; count < TASKS; count++) {
    const title = `Задача ${count}`;
    const { taskId } = await sandbox.addTask({ customer: CUSTOMER, fields: { title } });
    tasks.unshift({ taskId, title });
  }
  const { stored } = await signIn(url, CUSTOMER);
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
  });
  const page = await context.newPage();
  await page.addInitScript((entries) => Object.assign(localStorage, entries), stored);
  await page.goto(url);
  const list = page.getByTestId("customer-home-list");
  await list.evaluate(loadWhole);

  const { shown, dropped } = await scrollSlowed(browser, page, list);

  await list.evaluate((element) => {
    element.scrollTop = 0;
  });
  const delays = [];
  for (const { taskId, title } of tasks.slice(0, 5)) {
    const card = list.getByRole("button").filter({ hasText: title });
    await card.waitFor();
    const start = performance.now();
    await sandbox.moveTask({ taskId, status: "accepted", performer: PERFORMER });
    await card.getByText("Исполнитель в пути").waitFor();
    delays.push(performance.now() - start);
  }
  await context.close();
  return [
    [`frames dropped in a home of ${TASKS} tasks, slowed 4 times`, `${dropped} of ${shown}`],
    ["from a task's acceptance to its words on the home", `${median(delays).toFixed(0)} ms`],
  ];
}

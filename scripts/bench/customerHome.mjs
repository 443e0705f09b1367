import { controlOf, median, signIn } from "./page.mjs";

const CUSTOMER = "+79000000001";
const PERFORMER = "+79000000002";
const TASKS = 200;
const SLOWER = 4;
const FRAME_MS = 1000 / 60;

/**
 * How the customer's home bears many tasks on a slow phone, and how soon it tells what happened.
 * @param {{ browser: import("@playwright/test").Browser, url: string }} preview
 * @returns {Promise<[name: string, value: string][]>}
 */
export async function customerHome({ browser, url }) {
  const control = controlOf(url);
  const tasks = [];
  for (let count = 0; count < TASKS; count++) {
    const title = `Задача ${count}`;
    const fields = { title, category: "REPAIR" };
    const { taskId } = await control.addTask({ customer: CUSTOMER, fields });
    tasks.unshift({ taskId, title });
  }
  const { stored } = await signIn(url, CUSTOMER);
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: "ru" });
  await context.addInitScript((entries) => {
    for (const [key, text] of Object.entries(entries)) localStorage.setItem(key, text);
  }, stored);
  const page = await context.newPage();
  await page.goto(url);
  await page.getByTestId("customer-home-list").waitFor();
  // The first pass loads all pages, as a customer who has been down there did.
  while ((await page.evaluate(scrollToEnd)) > 0) await page.waitForTimeout(300);

  const throttle = await context.newCDPSession(page);
  await throttle.send("Emulation.setCPUThrottlingRate", { rate: SLOWER });
  const gaps = await page.evaluate(scrollSlowly);
  await throttle.send("Emulation.setCPUThrottlingRate", { rate: 1 });

  await page.evaluate(scrollToStart);
  const delays = [];
  for (const { taskId, title } of tasks.slice(0, 5)) {
    const card = page.getByRole("button").filter({ hasText: title });
    const start = performance.now();
    await control.moveTask({ taskId, status: "accepted", performer: PERFORMER });
    await card.getByText("Исполнитель в пути").waitFor();
    delays.push(performance.now() - start);
  }
  await context.close();
  const dropped = gaps.filter((gap) => gap > 1.5 * FRAME_MS).length;
  return [
    [
      `frames dropped while ${TASKS} tasks scroll, processor ${SLOWER} times slower`,
      `${dropped} of ${gaps.length}, longest ${Math.max(...gaps).toFixed(0)} ms`,
    ],
    ["from a change of a task to its words on the home", `${median(delays).toFixed(0)} ms`],
  ];
}

/** Gives how much was left to scroll. */
function scrollToEnd() {
  const list = document.querySelector('[data-testid="customer-home-list"]');
  const left = list.scrollHeight - list.clientHeight - list.scrollTop;
  list.scrollTop = list.scrollHeight;
  return left > 1 ? left : 0;
}

function scrollToStart() {
  document.querySelector('[data-testid="customer-home-list"]').scrollTop = 0;
}

/** The times between frames during a steady swipe from one end to the other. */
function scrollSlowly() {
  const list = document.querySelector('[data-testid="customer-home-list"]');
  list.scrollTop = 0;
  return new Promise((resolve) => {
    const gaps = [];
    let before;
    let top = 0;
    const step = (now) => {
      if (before !== undefined) gaps.push(now - before);
      before = now;
      // Reading the list's own place would make the browser lay it out once more.
      top += 25;
      list.scrollTop = top;
      if (gaps.length < 600) requestAnimationFrame(step);
      else resolve(gaps);
    };
    setTimeout(() => requestAnimationFrame(step), 500);
  });
}

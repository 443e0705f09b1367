import { gotoShown, markShown, median, openUsable, signIn } from "./page.mjs";

const TURNS = 5;
const TVER = { latitude: 56.8587, longitude: 35.9176 };
const task = "[data-testid=customer-home-list] [role=button], [data-testid=perf-feed-card]";

/**
 * The start that people have every day: signed in, with everything stored, in a browser that has
 * seen the application before, and with the processor slowed four times. Measured are the first
 * thing that can be pressed, and the first task.
 * @param {{ browser: import("@playwright/test").Browser, url: string, emptyUrl: string, librariesUrl: string }} preview
 * @returns {Promise<[name: string, value: string, empty?: string][]>}
 */
export async function dailyStart({ browser, url, emptyUrl, librariesUrl }) {
  const starts = [
    { name: "customer", url, phone: "+79000000001", last: "task" },
    { name: "performer", url, phone: "+79000000002", last: "task" },
    { name: "empty", url: emptyUrl, last: "usable" },
    { name: "libraries", url: librariesUrl, last: "usable" },
  ];
  const pages = [];
  for (const start of starts) pages.push(await openBefore(browser, start.url, start.phone));
  const usable = { customer: [], performer: [], empty: [], libraries: [] };
  const tasks = { customer: [], performer: [], empty: [], libraries: [] };
  // The pages take turns, so that a busy moment of the machine affects all of them. From the second
  // turn on the browser keeps the compiled scripts.
  for (let turn = 0; turn < TURNS + 2; turn++) {
    for (const [at, { name, url, last }] of starts.entries()) {
      const times = await openAgain(pages[at], url, last);
      if (turn < 2) continue;
      usable[name].push(times.usable);
      tasks[name].push(times.task);
    }
  }
  for (const page of pages) await page.context().close();
  const time = (times) => `${median(times).toFixed(0)} ms`;
  return [
    ["a customer's daily start, slowed 4 times", time(usable.customer), time(usable.empty)],
    ["a performer's daily start, slowed 4 times", time(usable.performer), time(usable.empty)],
    ["the libraries' own start, slowed 4 times", time(usable.libraries), time(usable.empty)],
    ["the first task in a customer's daily start", time(tasks.customer)],
    ["the first task in a performer's daily start", time(tasks.performer)],
  ];
}

async function openBefore(browser, url, phone = "") {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    geolocation: TVER,
    permissions: ["geolocation"],
  });
  const page = await context.newPage();
  if (phone) {
    const { stored } = await signIn(url, phone);
    await page.goto(`${url}/health`);
    await page.evaluate((entries) => Object.assign(localStorage, entries), stored);
  }
  await openUsable(page, url);
  await markShown(page, "task", task);
  // The application stores its data for the next start a moment later.
  await page.waitForTimeout(3_000);
  const devtools = await context.newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  return page;
}

async function openAgain(page, url, last) {
  await page.goto("about:blank");
  await gotoShown(page, url, last);
  // The start continues behind the first screen, and must be over before the next measurement.
  await page.waitForTimeout(1_000);
  return page.evaluate(() => {
    const at = (name) => performance.getEntriesByName(name)[0]?.startTime;
    return { usable: at("usable"), task: at("task") };
  });
}

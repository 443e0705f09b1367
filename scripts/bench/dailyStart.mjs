import { median, openUsable, signIn } from "./page.mjs";

const TURNS = 5;

/**
 * The start that people have every day: signed in, with everything stored, in a browser that has
 * seen the application before, and with the processor slowed four times.
 * @param {{ browser: import("@playwright/test").Browser, url: string, emptyUrl: string }} preview
 * @returns {Promise<[name: string, value: string, empty?: string][]>}
 */
export async function dailyStart({ browser, url, emptyUrl }) {
  const pages = {
    customer: await openBefore(browser, url, "+79000000001"),
    performer: await openBefore(browser, url, "+79000000002"),
    empty: await openBefore(browser, emptyUrl),
  };
  const times = { customer: [], performer: [], empty: [] };
  // In turns, so that a busy moment of the machine meets all. The browser keeps compiled scripts
  // from the second turn on.
  for (let turn = 0; turn < TURNS + 2; turn++) {
    for (const [name, page] of Object.entries(pages)) {
      const time = await openAgain(page, name === "empty" ? emptyUrl : url);
      if (turn >= 2) times[name].push(time);
    }
  }
  for (const page of Object.values(pages)) await page.context().close();
  const time = (name) => `${median(times[name]).toFixed(0)} ms`;
  return [
    ["a customer's daily start, slowed 4 times", time("customer"), time("empty")],
    ["a performer's daily start, slowed 4 times", time("performer"), time("empty")],
  ];
}

async function openBefore(browser, url, phone = "") {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  if (phone) {
    const { stored } = await signIn(url, phone);
    await page.goto(`${url}/health`);
    await page.evaluate((entries) => Object.assign(localStorage, entries), stored);
  }
  await openUsable(page, url);
  // What the application keeps for the next start is written a moment later.
  await page.waitForTimeout(3_000);
  const devtools = await context.newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  return page;
}

async function openAgain(page, url) {
  await page.goto("about:blank");
  await page.goto(url);
  await page.waitForFunction(() => performance.getEntriesByName("usable").length > 0);
  const time = await page.evaluate(() => performance.getEntriesByName("usable")[0].startTime);
  // The start goes on behind the first screen, and must not reach into the next measurement.
  await page.waitForTimeout(1_000);
  return time;
}

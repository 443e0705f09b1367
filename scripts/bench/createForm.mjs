import { tsImport } from "tsx/esm/api";
import { median, openUsable, signIn } from "./page.mjs";

const { CARGO } = await tsImport("../../e2e/sampleDrafts.ts", import.meta.url);

const CUSTOMER = "+79000000001";
const DRAFT = "cust-create-draft/cust-create-draft";
const TURNS = 6;
const WORDS = "второй подъезд, звонить заранее";

/**
 * The task form with the processor slowed four times: how soon it opens after the tap, and how soon
 * a letter typed into a route of ten points is on the screen.
 * @param {{ browser: import("@playwright/test").Browser, url: string }} preview
 * @returns {Promise<[name: string, value: string, empty?: string][]>}
 */
export async function createForm({ browser, url }) {
  const opening = [];
  for (let turn = 0; turn < TURNS; turn++) {
    const page = await openHome(browser, url, {});
    opening.push(await page.evaluate(openByTap, "cust-create-title"));
    await page.context().close();
  }

  const state = { ...CARGO, _lastTouchedAt: Date.now() };
  const page = await openHome(browser, url, { [DRAFT]: JSON.stringify({ state, version: 9 }) });
  await page.evaluate(openByTap, "cust-create-route-instructions-5");
  const field = page.getByTestId("cust-create-route-instructions-5");
  await field.click();
  await page.evaluate(watchLetters);
  await field.pressSequentially(WORDS, { delay: 150 });
  const letters = await page.evaluate(() => /** @type {any} */ (globalThis).letters);
  await page.context().close();
  const worst = Math.max(...letters.map(({ shown }) => shown));
  const times = (name) => `${median(letters.map((letter) => letter[name])).toFixed(0)} ms`;
  return [
    ["task form after the tap, slowed 4 times", `${median(opening).toFixed(0)} ms`],
    ["a letter among ten route points, slowed 4 times", times("shown")],
    ["the slowest of them", `${worst.toFixed(0)} ms`],
    ["until the form has caught up with a letter", times("settled")],
  ];
}

async function openHome(browser, url, kept) {
  const { stored } = await signIn(url, CUSTOMER);
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  await page.goto(`${url}/health`);
  await page.evaluate((entries) => Object.assign(localStorage, entries), { ...stored, ...kept });
  await openUsable(page, url);
  await page.getByTestId("customer-home-fab").waitFor();
  // By now the home screen has finished loading, as it has for a person who looks at it.
  await page.waitForTimeout(3_000);
  const devtools = await context.newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  return page;
}

/** Measures from the tap until the frame with the field is drawn. */
async function openByTap(field) {
  const start = performance.now();
  /** @type {HTMLElement | null} */ (
    document.querySelector("[data-testid=customer-home-fab]")
  )?.click();
  do {
    await new Promise(requestAnimationFrame);
  } while (!document.querySelector(`[data-testid=${field}]`)?.getClientRects().length);
  // This frame draws the field, and the timer runs after that.
  await new Promise((resolve) => setTimeout(resolve));
  return performance.now() - start;
}

/** Notes for each letter when its frame is drawn, and when all work for it is done. */
function watchLetters() {
  const letters = [];
  Object.assign(globalThis, { letters });
  document.addEventListener(
    "keydown",
    () => {
      const start = performance.now();
      const letter = { shown: 0, settled: 0 };
      letters.push(letter);
      requestAnimationFrame(() =>
        setTimeout(() => {
          letter.shown = performance.now() - start;
          // Runs after all other tasks. An idle callback would also wait for the caret to blink.
          const note = () => {
            letter.settled = performance.now() - start;
          };
          /** @type {any} */ (globalThis).scheduler.postTask(note, { priority: "background" });
        }),
      );
    },
    true,
  );
}

/* What the measurements in a browser have in common. */

import { tsImport } from "tsx/esm/api";

export const { controlOf } = await tsImport(
  "../../apps/sandbox/src/control/index.ts",
  import.meta.url,
);

/** `stored` is what the browser's storage holds of the session. */
export async function signIn(url, phone) {
  const { me, accessToken, refreshToken } = await controlOf(url).signIn({ phone });
  const secret = JSON.stringify({ accessToken, refreshToken });
  const tokens = JSON.stringify({ account: "tokens", secret });
  return { me, accessToken, stored: { "secure/quorvel.auth.tokens": tokens } };
}

/** Opens the application and waits until there is something to press or to type into. */
export async function openUsable(page, url) {
  await page.addInitScript(() => {
    const look = () => {
      const usable = document.querySelector("#root :is([role=button], [role=link], button, input)");
      if (usable?.getClientRects().length) performance.mark("usable");
      else requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  });
  await page.goto(url);
  await page.waitForFunction(() => performance.getEntriesByName("usable").length > 0);
}

/** @param {number[]} numbers */
export const median = (numbers) =>
  [...numbers].sort((a, b) => a - b)[Math.floor(numbers.length / 2)];

/** Scrolls to the end until no more rows come. Runs in the page. */
export async function loadWhole(list) {
  let height = 0;
  for (let unchanged = 0; unchanged < 20; unchanged++) {
    if (list.scrollHeight !== height) unchanged = 0;
    height = list.scrollHeight;
    list.scrollTop = height;
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  list.scrollTop = height / 4;
}

/** A long swipe through rows that aren't drawn yet, as the browser's own frames tell it. */
export async function scrollSlowed(browser, page, list) {
  const devtools = await page.context().newCDPSession(page);
  await page.waitForTimeout(1000);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  await browser.startTracing(page, { categories: ["cc", "benchmark"] });
  const before = await list.evaluate((element) => element.scrollTop);
  await devtools.send("Input.synthesizeScrollGesture", {
    x: 195,
    y: 600,
    yDistance: -6000,
    speed: 2000,
    gestureSourceType: "mouse",
  });
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString());
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 1 });
  const way = (await list.evaluate((element) => element.scrollTop)) - before;

  const frames = traceEvents.flatMap(({ name, args }) => {
    const frame = name === "PipelineReporter" && args?.frame_reporter;
    return frame && frame.state !== "STATE_NO_UPDATE_DESIRED" ? [frame] : [];
  });
  if (way < 5000 || frames.length === 0) throw new Error(`Scrolled by ${way} points only`);
  const dropped = frames.filter(
    ({ state, affects_smoothness }) => state === "STATE_DROPPED" && affects_smoothness,
  );
  return { shown: frames.length, dropped: dropped.length };
}

/* Helpers for measurements in a browser. */

import { tsImport } from "tsx/esm/api";

export const { controlOf } = await tsImport(
  "../../apps/sandbox/src/control/index.ts",
  import.meta.url,
);

/** Signs a person in. `stored` holds the browser's storage entries of the session. */
export async function signIn(url, phone) {
  const { me, accessToken, refreshToken } = await controlOf(url).signIn({ phone });
  const secret = JSON.stringify({ accessToken, refreshToken });
  const tokens = JSON.stringify({ account: "tokens", secret });
  return { me, accessToken, stored: { "secure/quorvel.auth.tokens": tokens } };
}

/** Opens the application and waits until something can be pressed or typed into. */
export async function openUsable(page, url) {
  await markShown(page, "usable", "#root :is([role=button], [role=link], button, input)");
  await gotoShown(page, url, "usable");
}

/** From its next start on, the page notes under `name` when such an element is on the screen. */
export const markShown = (page, name, selector) =>
  page.addInitScript(
    ([name, selector]) => {
      const look = () => {
        const isShown = document.querySelector(selector)?.getClientRects().length;
        if (!isShown) return void requestAnimationFrame(look);
        performance.mark(name);
        console.debug(name);
      };
      requestAnimationFrame(look);
    },
    [name, selector],
  );

/**
 * The page itself reports when the element is shown. Polling from outside would load the test
 * runner's scripts into the page, which can take a slowed page a fifth of a second.
 */
export async function gotoShown(page, url, name) {
  const shown = page.waitForEvent("console", (message) => message.text() === name);
  await Promise.all([shown, page.goto(url, { waitUntil: "commit" })]);
}

/** @param {number[]} numbers */
export const median = (numbers) =>
  [...numbers].sort((a, b) => a - b)[Math.floor(numbers.length / 2)];

/** Scrolls to the end until no more rows are loaded. Runs in the page. */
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

/**
 * Measures a long swipe through rows that aren't drawn yet, by the browser's own count of frames.
 */
export async function scrollSlowed(browser, page, list) {
  await page.waitForTimeout(1000);
  const before = await list.evaluate((element) => element.scrollTop);
  const frames = await framesSlowed(browser, page, (devtools) =>
    devtools.send("Input.synthesizeScrollGesture", {
      x: 195,
      y: 600,
      yDistance: -6000,
      speed: 2000,
      gestureSourceType: "mouse",
    }),
  );
  const way = (await list.evaluate((element) => element.scrollTop)) - before;
  if (way < 5000) throw new Error(`Scrolled by ${way} points only`);
  return frames;
}

/** Counts a gesture's frames on a phone four times slower, and those that were dropped. */
export async function framesSlowed(browser, page, act) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  await browser.startTracing(page, { categories: ["cc", "benchmark"] });
  await act(devtools);
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString());
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 1 });

  const frames = traceEvents.flatMap(({ name, args }) => {
    const frame = name === "PipelineReporter" && args?.frame_reporter;
    return frame && frame.state !== "STATE_NO_UPDATE_DESIRED" ? [frame] : [];
  });
  if (frames.length === 0) throw new Error("Nothing moved");
  const dropped = frames.filter(
    ({ state, affects_smoothness }) => state === "STATE_DROPPED" && affects_smoothness,
  );
  return { shown: frames.length, dropped: dropped.length };
}

/** From its next start on, the page counts how often components with these properties are drawn. */
export const noteDrawn = (page, properties) =>
  page.addInitScript((names) => {
    // Replaces React's developer tools, which React informs of every drawing.
    const didWork = 1;
    const note = (first) => {
      for (let fiber = first; fiber; fiber = fiber.sibling) {
        const { type, flags, memoizedProps: props, alternate: before } = fiber;
        const isMeant = typeof type !== "string" && names.every((name) => props?.[name]);
        if (isMeant && flags & didWork) globalThis.drawn++;
        // A component that wasn't drawn again keeps the same children.
        if (!before || fiber.child !== before.child) note(fiber.child);
      }
    };
    globalThis.drawn = 0;
    globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberRoot: (_renderer, root) => note(root.current.child),
      onCommitFiberUnmount: () => {},
      onPostCommitFiberRoot: () => {},
    };
  }, properties);

/** Gives the result of an action, and how many of the noted components it has drawn. */
export async function drawnBy(page, act) {
  await page.evaluate(() => {
    globalThis.drawn = 0;
  });
  const result = await act();
  // Includes what the action draws late.
  await page.waitForTimeout(2000);
  return { result, drawn: await page.evaluate(() => globalThis.drawn) };
}

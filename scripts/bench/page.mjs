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
  await markShown(page, "usable", "#root :is([role=button], [role=link], button, input)");
  await gotoShown(page, url, "usable");
}

/** From its next start on the page notes, under this name, when such an element is on the screen. */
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
 * The page itself says what is shown: whoever asks it brings the test runner's scripts into the
 * start, which take a slowed page up to a fifth of a second.
 */
export async function gotoShown(page, url, name) {
  const shown = page.waitForEvent("console", (message) => message.text() === name);
  await Promise.all([shown, page.goto(url, { waitUntil: "commit" })]);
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

/** How many frames a gesture has on a phone four times slower, and how many of them are lost. */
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

/** From its next start on the page counts how often parts with these properties are drawn. */
export const noteDrawn = (page, properties) =>
  page.addInitScript((names) => {
    // Stands in for React's developer tools, which are told of every drawing.
    const didWork = 1;
    const note = (first) => {
      for (let fiber = first; fiber; fiber = fiber.sibling) {
        const { type, flags, memoizedProps: props, alternate: before } = fiber;
        const isMeant = typeof type !== "string" && names.every((name) => props?.[name]);
        if (isMeant && flags & didWork) globalThis.drawn++;
        // A part that was left alone keeps its children.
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

/** What an action leads to, and how many of the noted parts it draws. */
export async function drawnBy(page, act) {
  await page.evaluate(() => {
    globalThis.drawn = 0;
  });
  const result = await act();
  // What the change draws late counts, too.
  await page.waitForTimeout(2000);
  return { result, drawn: await page.evaluate(() => globalThis.drawn) };
}

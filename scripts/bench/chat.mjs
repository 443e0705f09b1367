import { controlOf, median, openUsable, signIn } from "./page.mjs";

const CUSTOMER = "+79000000001";
const PERFORMER = "+79000000002";
const MESSAGES = 2_000;
const TURNS = 7;

/**
 * A long chat that somebody has read far back in, with the processor slowed 4 times.
 * @param {{ browser: import("@playwright/test").Browser, url: string }} preview
 * @returns {Promise<[name: string, value: string][]>}
 */
export async function longChat({ browser, url }) {
  const control = controlOf(url);
  const people = { customer: CUSTOMER, performer: PERFORMER };
  const { taskId } = await control.addTask({ ...people, status: "accepted" });
  await control.fillChat({ taskId, count: MESSAGES });

  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  await page.addInitScript(countRenders);
  const { stored } = await signIn(url, CUSTOMER);
  await page.addInitScript((entries) => Object.assign(localStorage, entries), stored);
  await openUsable(page, url);

  const devtools = await context.newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  const link = `#quorvel://chat/task/${taskId}`;
  const newest = `Сообщение ${MESSAGES}.`;
  const openings = [];
  for (let turn = 0; turn <= TURNS; turn++) {
    const time = await page.evaluate(openChat, { link, newest });
    if (turn > 0) openings.push(time);
    await readBack(page);
    if (turn === TURNS) break;
    await page.getByRole("button", { name: "Назад" }).last().click();
    await page.getByTestId("chat-task-input").waitFor({ state: "detached" });
    await page.waitForTimeout(500);
  }

  const field = page.getByTestId("chat-task-input");
  await field.click();
  await page.evaluate(watchKeys);
  await field.pressSequentially("Буду через десять минут", { delay: 100 });
  const keys = await page.evaluate(() =>
    performance.getEntriesByName("key").map(({ duration }) => duration),
  );

  await page.evaluate(() => performance.clearMarks("message drawn"));
  await control.forgetRequests();
  await control.sendMessage({ taskId, phone: PERFORMER, body: "Я на месте" });
  await page.getByText("Я на месте").waitFor();
  await page.waitForTimeout(500);
  const drawn = await page.evaluate(() => performance.getEntriesByName("message drawn").length);
  const reads = await control.requests({ method: "GET", path: "/tasks/:id/messages" });
  await context.close();
  return [
    ["opening a chat once read far back, slowed 4 times", `${median(openings).toFixed(0)} ms`],
    ["a keystroke in it, slowed 4 times", `${median(keys).toFixed(0)} ms`],
    ["messages drawn when one arrives", String(drawn)],
    ["requests for the chat when one arrives", String(reads.items.length)],
  ];
}

/** Scrolls back some ten pages, and returns to the newest message. */
async function readBack(page) {
  await page.getByTestId("chat-task-list").last().hover();
  for (let turn = 0; turn < 20; turn++) {
    await page.mouse.wheel(0, -2_000);
    await page.waitForTimeout(100);
  }
  await page.mouse.wheel(0, 100_000);
  await page.waitForTimeout(200);
}

/** Measures from opening a link until the newest message is painted. */
function openChat({ link, newest }) {
  const start = performance.now();
  location.hash = link;
  return new Promise((resolve) => {
    const look = () => {
      const list = [...document.querySelectorAll("[data-testid=chat-task-list]")].at(-1);
      if (!list?.textContent?.includes(newest)) return requestAnimationFrame(look);
      // The frame with the message is painted before the next task runs.
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - start)));
    };
    look();
  });
}

/** Measures from each key press until the frame with its letter is painted. */
function watchKeys() {
  const watch = ({ timeStamp: start }) => {
    requestAnimationFrame(() => setTimeout(() => performance.measure("key", { start })));
  };
  // In the capture phase, because text fields don't pass their keys on.
  document.addEventListener("keydown", watch, { capture: true });
}

/** Counts the components that React runs, in place of its developer tools. */
function countRenders() {
  const PERFORMED_WORK = 1;
  const count = (fiber) => {
    const isMessage = fiber.memoizedProps?.message && typeof fiber.type === "function";
    if (isMessage && "delivery" in fiber.memoizedProps && "onPhotoPress" in fiber.memoizedProps) {
      if (fiber.flags & PERFORMED_WORK) performance.mark("message drawn");
      return;
    }
    // A component without changes keeps the same children.
    if (fiber.alternate && fiber.child === fiber.alternate.child) return;
    for (let child = fiber.child; child; child = child.sibling) count(child);
  };
  const __REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot: (_, { current }) => count(current),
    onCommitFiberUnmount() {},
  };
  Object.assign(window, { __REACT_DEVTOOLS_GLOBAL_HOOK__ });
}

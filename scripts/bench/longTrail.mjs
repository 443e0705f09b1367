import { controlOf, signIn } from "./page.mjs";

const PERFORMER = "+79000000002";
const CUSTOMER = "+79000000001";
const HOURS = 8;
const HALF_MINUTE = 30_000;

/**
 * A performer on the road for eight hours, with the task on screen and a position every second:
 * what the trail leaves in the outbox and in memory, with a network and without one.
 * @param {{ browser: import("@playwright/test").Browser, url: string }} preview
 * @returns {Promise<[name: string, value: string, empty?: string][]>}
 */
export async function longTrail({ browser, url }) {
  const online = await drive(browser, url, { isOnline: true });
  const offline = await drive(browser, url, { isOnline: false });
  const both = (pick) => `${pick(online)} · ${pick(offline)}`;
  return [
    [`points of a trail of ${HOURS} hours, online · offline`, both(({ points }) => points)],
    ["its batches that wait at the end", both(({ batches }) => batches)],
    ["what they take on the device", both(({ stored }) => `${stored} KB`)],
    ["memory gained in the second half", both(({ gained }) => `${gained} KB`)],
  ];
}

async function drive(browser, url, { isOnline }) {
  const sandbox = controlOf(url);
  const { taskId } = await sandbox.addTask({
    customer: CUSTOMER,
    performer: PERFORMER,
    status: "in_progress",
  });
  const { stored } = await signIn(url, PERFORMER);
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  await page.clock.install();
  await page.addInitScript((entries) => Object.assign(localStorage, entries), stored);
  await page.addInitScript(replaceGeolocation);
  await page.goto(`${url}/#quorvel://perf/tasks/${taskId}/in-progress`);
  await page.getByTestId("perf-in-progress-complete").waitFor();
  if (!isOnline) await sandbox.goDown();

  const devtools = await context.newCDPSession(page);
  let halfway = 0;
  for (let passed = 0; passed < HOURS * 3_600_000; passed += HALF_MINUTE) {
    if (passed === (HOURS / 2) * 3_600_000) halfway = await memoryOf(devtools);
    await page.evaluate(() => globalThis.driveOn(30));
    await page.clock.fastForward(HALF_MINUTE);
  }
  const gained = Math.round(((await memoryOf(devtools)) - halfway) / 1024);
  if (isOnline) await page.waitForFunction(() => globalThis.waitingTrail().batches === 0);
  const waiting = await page.evaluate(() => globalThis.waitingTrail());
  await sandbox.comeBack();
  const sent = (await sandbox.task({ taskId })).trail.length;
  await context.close();
  return { ...waiting, points: sent + waiting.points, gained };
}

async function memoryOf(devtools) {
  await devtools.send("HeapProfiler.collectGarbage");
  return (await devtools.send("Runtime.getHeapUsage")).usedSize;
}

/**
 * Replaces the browser's geolocation by a car that reports its position every second. Runs in the
 * page.
 */
function replaceGeolocation() {
  const listeners = new Map();
  let metres = 0;
  const position = (timestamp) => ({
    coords: { latitude: 56.8587 + metres / 111_000, longitude: 35.9176, accuracy: 8, speed: 12 },
    timestamp,
  });
  Object.defineProperty(navigator, "geolocation", {
    value: {
      getCurrentPosition: (listener) => listener(position(Date.now())),
      watchPosition: (listener) => {
        const id = listeners.size + 1;
        listeners.set(id, listener);
        return id;
      },
      clearWatch: (id) => listeners.delete(id),
    },
  });
  globalThis.driveOn = (seconds) => {
    for (let second = 0; second < seconds; second++) {
      metres += 12;
      for (const tell of listeners.values()) tell(position(Date.now() + second * 1000));
    }
  };
  globalThis.waitingTrail = () => {
    const texts = Object.entries(localStorage).flatMap(([entry, text]) =>
      entry.startsWith("offline-outbox/item/") && text.includes('"gps.trail"') ? [text] : [],
    );
    const points = texts.flatMap((text) => JSON.parse(text).payload.points);
    return {
      batches: texts.length,
      points: points.length,
      stored: Math.round(texts.join("").length / 1024),
    };
  };
}

import { join } from "node:path";
import { pathToFileURL } from "node:url";
import { build } from "esbuild";
import { root } from "../install.mjs";
import { controlOf, median, openUsable, signIn } from "./page.mjs";

const PERFORMER = "+79000000002";
const CUSTOMER = "+79000000001";
const TURNS = 8;

/**
 * A performer's device with the data of a busy week: how soon the application starts, and how long
 * it takes to send everything, next to bare requests.
 * @param {{ browser: import("@playwright/test").Browser, url: string }} preview
 * @returns {Promise<[name: string, value: string, empty?: string][]>}
 */
export async function fullDevice({ browser, url }) {
  const tasks = [];
  for (let count = 0; count < 20; count++) {
    const people = { customer: CUSTOMER, performer: PERFORMER };
    tasks.push((await controlOf(url).addTask({ ...people, status: "in_progress" })).taskId);
  }
  const { me } = await signIn(url, PERFORMER);
  const busyWeek = await storeBusyWeek(me.id, tasks);

  const times = { full: [], empty: [] };
  let sending = { runner: 0, bare: 0 };
  for (let turn = 0; turn < TURNS; turn++) {
    for (const [name, week] of Object.entries({ empty: {}, full: busyWeek })) {
      const { accessToken, stored } = await signIn(url, PERFORMER);
      const page = await open(browser, url, { ...stored, ...week });
      if (turn > 0) times[name].push(await page.evaluate(usableSince));
      if (turn === TURNS - 1 && name === "full") {
        const runner = await watchSending(page);
        sending = { runner, bare: await page.evaluate(sendBare, { tasks, accessToken }) };
      }
      await page.context().close();
    }
  }
  return [
    [
      "first screen with a full week stored",
      `${median(times.full).toFixed(0)} ms`,
      `${median(times.empty).toFixed(0)} ms`,
    ],
    [
      "sending 500 queued actions, next to bare requests",
      `${sending.runner.toFixed(0)} ms`,
      `${sending.bare.toFixed(0)} ms`,
    ],
  ];
}

/** Gives the storage entries that the application's own modules write for such a week. */
async function storeBusyWeek(userId, tasks) {
  const outfile = join(root, ".cache/offline.mjs");
  await build({
    stdin: {
      contents: `export { claimOutbox, useOutbox } from "./session/outbox";
        export { persistOptions } from "./session/queryPersist";
        export { dehydrate, QueryClient } from "@tanstack/react-query";`,
      resolveDir: join(root, "apps/mobile/src"),
    },
    resolveExtensions: [".web.ts", ".ts", ".mjs", ".js"],
    alias: { "react-native": "react-native-web" },
    bundle: true,
    format: "esm",
    platform: "node",
    outfile,
    logLevel: "error",
  });
  const stored = new Map();
  Object.defineProperty(globalThis, "localStorage", {
    configurable: true,
    value: {
      getItem: (key) => stored.get(key) ?? null,
      setItem: (key, text) => stored.set(key, text),
      removeItem: (key) => stored.delete(key),
    },
  });
  // The outbox listens for changes by other windows, so it needs a `window`.
  Object.defineProperty(globalThis, "window", { configurable: true, value: new EventTarget() });
  const app = await import(pathToFileURL(outfile).href);

  const { persister, buster, dehydrateOptions } = app.persistOptions;
  const cache = new app.QueryClient();
  const put = (key, data) => cache.setQueryData(key, data);
  for (let count = 0; count < 200; count++) {
    const task = taskRecord();
    put(["tasks", "detail", task.id, "performer"], { role: "performer-accepted", task });
  }
  const history = Array.from({ length: 10 }, () => ({
    items: Array.from({ length: 20 }, taskRecord),
  }));
  put(["tasks", "my-active", "performer", "history", "all", "all"], { pages: history });
  for (let count = 0; count < 50; count++) {
    const taskId = crypto.randomUUID();
    const items = Array.from({ length: 100 }, () => messageRecord(taskId));
    put(["messages", "list", taskId], { pages: [{ items, hasMore: true }], pageParams: [null] });
  }
  const clientState = app.dehydrate(cache, dehydrateOptions);
  await persister.persistClient({ timestamp: Date.now(), buster, clientState });

  app.claimOutbox(userId);
  const { enqueue } = app.useOutbox.getState();
  const recordedAt = new Date().toISOString();
  const points = Array.from({ length: 8 }, () => ({ ...PLACE, accuracyM: 12, recordedAt }));
  for (let count = 0; count < 250; count++) {
    const taskId = tasks[count % tasks.length];
    const clientMessageId = crypto.randomUUID();
    enqueue({ kind: "gps.trail", taskId, payload: { points } });
    enqueue({ kind: "chat.text", taskId, payload: { body: "Подъезжаю", clientMessageId } });
  }
  // The cached data is written a second later.
  await new Promise((resolve) => setTimeout(resolve, 1_100));
  cache.clear();
  Reflect.deleteProperty(globalThis, "localStorage");
  Reflect.deleteProperty(globalThis, "window");
  return Object.fromEntries(stored);
}

const PLACE = { lat: 56.8587, lng: 35.9176 };
const words = (length) => "Забрать диван, третий этаж. ".repeat(20).slice(0, length);

const taskRecord = () => ({
  id: crypto.randomUUID(),
  status: "paid_out",
  category: "LOAD",
  title: words(40),
  description: words(300),
  addressText: words(60),
  location: PLACE,
  briefPhotosUrls: [words(250), words(250)],
  completionPhotosUrls: [words(250)],
  customer: { id: crypto.randomUUID(), firstName: "Анна", avatarUrl: words(200) },
  createdAt: new Date().toISOString(),
});

const messageRecord = (taskId) => ({
  id: crypto.randomUUID(),
  taskId,
  messageType: "text",
  senderId: crypto.randomUUID(),
  body: words(60),
  antifraudMasked: false,
  isRead: true,
  createdAt: new Date().toISOString(),
  sentAt: new Date().toISOString(),
});

async function open(browser, url, stored) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  // Any page of the same origin will do. Filling the storage isn't part of the measured start.
  await page.goto(`${url}/health`);
  await page.evaluate((entries) => Object.assign(localStorage, entries), stored);
  await page.addInitScript(() => performance.setResourceTimingBufferSize(5_000));
  await openUsable(page, url);
  return page;
}

const usableSince = () => performance.getEntriesByName("usable")[0].startTime;

/** Measures from the first queued action to the answer to the last one. */
async function watchSending(page) {
  await page.waitForFunction(
    () => JSON.parse(localStorage["offline-outbox/offline-outbox"]).items.length === 0,
    undefined,
    { timeout: 120_000, polling: 500 },
  );
  return page.evaluate(() => {
    const sent = performance
      .getEntriesByType("resource")
      .filter(({ name }) => /\/(gps-trail|messages)$/.test(name));
    const last = sent[sent.length - 1];
    return last.startTime + last.duration - sent[0].startTime;
  });
}

/** The shortest time in which 500 requests can be sent, one after another. */
async function sendBare({ tasks, accessToken }) {
  const start = performance.now();
  for (let count = 0; count < 500; count++) {
    const answer = await fetch(`/api/v1/tasks/${tasks[count % tasks.length]}/messages`, {
      method: "POST",
      headers: { "Content-Type": "application/json", Authorization: `Bearer ${accessToken}` },
      body: JSON.stringify({ body: "Подъезжаю", clientMessageId: crypto.randomUUID() }),
    });
    await answer.text();
  }
  return performance.now() - start;
}

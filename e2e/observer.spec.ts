/*
 * Follows a user who watches the marketplace without taking part: the feed as a list and as a map,
 * its zones and their statistics, and the change to customer or performer. The sandbox's tasks are
 * altered by `addTask` and `moveTask` or hidden behind intercepts, and the screen catches up when
 * the application reads the feed again. Tests that call `poll` to hasten this install the fake
 * clock before the page opens. The requests that the sandbox records tell which area the map asked
 * for.
 */
import type { Locator, Page } from "@playwright/test";
import { ANNA, expect, IGOR, isOnPhone, MARIA, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";

const FRIDGE = "Поднять холодильник на пятый этаж";
/** This task's cargo is loaded in two places, so the feed lists it twice. */
const PALLETS = "Перевозка груза";
const APPLES = "Собрать яблоки на даче";
const region = "quorvel://observer/feed?zoneCode=TVER_REGION";

/**
 * The pattern stops at `зада`, which the forms of the word for one, two and five tasks have in
 * common.
 */
const counter = (page: Page) => page.getByText(/^~\d+ зада/);
/**
 * Drops the `~`, and `parseInt` stops at the space: `~12 задач` gives 12. It reads whatever is
 * shown at that moment, so the feed has to be awaited first.
 */
const count = async (page: Page) => Number.parseInt((await counter(page).innerText()).slice(1), 10);
/**
 * The comma ends the title within the button's name, so a longer title with the same beginning
 * doesn't match.
 */
const pin = (page: Page, title: string) =>
  page.getByRole("button", { name: new RegExp(`^${title},`) }).locator("svg");
const disclaimer = (page: Page) => page.getByText(/^Метки приблизительные/);
/**
 * An element that isn't visible has no box, which counts as not above, so a poll goes on until
 * both are there. Boxes that touch don't count either.
 */
const isAbove = async (one: Locator, other: Locator) => {
  const [upper, lower] = [await one.first().boundingBox(), await other.boundingBox()];
  return upper !== null && lower !== null && upper.y + upper.height < lower.y;
};
/** Skips the time until the application reads the feed again. */
const poll = (page: Page) => page.clock.fastForward(20_000);

test("the list shows a task appear, get accepted and disappear", async ({
  page,
  sandbox,
  shot,
}) => {
  // Has to come before the application starts, so that its timers run on this clock and `poll` can
  // skip ahead.
  await page.clock.install();
  await openAs(page, sandbox, MARIA);
  await page.getByTestId("obs-feed-toggle-list").click();
  const list = page.getByTestId("obs-feed-list");
  await expect(list.getByText(PALLETS)).toHaveCount(2);
  // Safe to read now, because the two rows above show that the feed has arrived; before that the
  // counter may stand at zero.
  const before = await count(page);
  await shot("observer-list");

  const fields = { title: "Полить цветы", location: { lat: 56.8587, lng: 35.9176 } };
  const { taskId } = await sandbox.addTask({ customer: ANNA, fields });
  await poll(page);
  // The row's test id carries just the first eight characters of the task's id.
  const row = page.getByTestId(`obs-feed-task-${taskId.slice(0, 8)}`);
  await expect(row).toContainText("Свободна");
  expect(await count(page)).toBe(before + 1);

  await sandbox.moveTask({ taskId, status: "accepted", performer: IGOR });
  await poll(page);
  await expect(row).toContainText("В работе");
  await row.click();
  await expect(page.getByTestId("obs-detail-cta-performer")).toHaveText("Тоже хочу зарабатывать");
  await shot("observer-task");
  await page.getByTestId("obs-detail-back").click();

  await sandbox.moveTask({ taskId, status: "cancelled_by_customer" });
  await poll(page);
  // The task went through all its states in one row: free, in work, and gone once cancelled.
  await expect(row).toHaveCount(0);

  await page.getByTestId("obs-feed-category-LOAD").click();
  await expect(list.getByText(PALLETS)).toHaveCount(0);
  // An emptied list would pass the line above as well, so a task that belongs to the category has
  // to remain.
  await expect(list.getByText(FRIDGE)).toBeVisible();
});

test("a pin opens its task, and the map loads the tasks of the shown area", async ({
  page,
  sandbox,
  shot,
}) => {
  await openAs(page, sandbox, MARIA);
  await expect(pin(page, FRIDGE).first()).toBeVisible();
  // The list shows this task twice, yet the map must have a single button for it.
  await expect(page.getByRole("button", { name: new RegExp(`^${PALLETS},`) })).toHaveCount(1);
  await shot("observer-map");

  // Each box reads west, south, east, north, with the longitude first, unlike the `lat` and `lng`
  // order of a task's location.
  const boxes = async () =>
    (await sandbox.requests({ path: "/observer/feed" })).items.map(({ query }) => query.bbox);
  await expect.poll(boxes).toContain("35.85218,56.80223,35.98302,56.91517");
  // The first area has been awaited, so its request can't arrive late and be counted among those
  // caused by zooming.
  await sandbox.forgetRequests();
  // Clicks made in one call leave the map no time to settle in between. Each step halves the
  // width, so four of them bring 0.13084 degrees down to about 0.00818.
  await page.getByTestId("obs-feed-map-zoom-in").evaluate((button: HTMLElement) => {
    for (let step = 0; step < 4; step++) button.click();
  });
  // The dacha lies at the town's edge.
  await expect(pin(page, APPLES)).toHaveCount(0);
  expect(await boxes(), "a movement in steps is asked for once").toEqual([
    "35.91351,56.85470,35.92169,56.86270",
  ]);

  // The box asked for by zooming stays on record, which is why the comparison below leaves out the
  // first entry.
  await page.getByTestId("obs-feed-zone-region").click();
  await expect(page.getByTestId("obs-feed-zone-region")).toHaveAttribute("aria-selected", "true");
  await expect(pin(page, APPLES).first()).toBeVisible();
  // The first request is for the zone's own area, the second for what the map shows.
  await expect
    .poll(async () => (await boxes()).slice(1))
    .toEqual(["35.70,56.70,35.95,56.95", "35.77760,56.71870,36.05760,56.99870"]);

  await page.getByTestId("obs-feed-zone-city").click();
  await pin(page, FRIDGE).first().click();
  await expect(page.getByTestId("obs-preview-cta-performer")).toHaveText("Хочу взять задачу");
  // The map moves the pin to where the card doesn't cover it.
  await expect.poll(() => isAbove(pin(page, FRIDGE), disclaimer(page))).toBe(true);
  await shot("observer-preview");
  await page.getByTestId("obs-preview-close").click();
  await expect(page.getByTestId("obs-preview-close")).toHaveCount(0);
});

test("a link opens its zone, and the first one when the zone is unknown", async ({
  page,
  sandbox,
}) => {
  // Starts in the region, since a fall back to the city couldn't be told from a city that was
  // selected all along.
  await openAs(page, sandbox, MARIA, region);
  await expect(page.getByTestId("obs-feed-zone-region")).toHaveAttribute("aria-selected", "true");
  await page.evaluate(() => {
    location.hash = "quorvel://observer/feed?zoneCode=MOON";
  });
  await expect(page.getByTestId("obs-feed-zone-city")).toHaveAttribute("aria-selected", "true");
  await expect(counter(page)).not.toHaveText("~0 задач");
});

test("a zone's statistics, with dashes for missing figures", async ({ page, sandbox, shot }) => {
  await openAs(page, sandbox, MARIA, region);
  await expect(counter(page)).not.toHaveText("~0 задач");
  await page.getByTestId("obs-feed-stats-link").click();
  // The zone chosen in the feed is carried over to the statistics.
  await expect(page.getByTestId("obs-stats-zone-region")).toHaveAttribute("aria-selected", "true");
  await expect(page.getByText("Обновлено только что")).toBeVisible();
  await shot("observer-stats");

  const stats = {
    zoneCode: "TVER",
    publishedToday: null,
    completedToday: null,
    publishedThisWeek: null,
    completedThisWeek: 1234,
    averagePricePerTaskKop: 150_050,
    activePerformersCount: 7,
    cachedAt: new Date(Date.now() - 90 * 60_000).toISOString(),
  };
  // Set after the region's figures have loaded, so that it answers the request made by choosing
  // the city.
  await sandbox.intercept({ path: "/observer/zone-stats", answer: { status: 200, body: stats } });
  await page.getByTestId("obs-stats-zone-city").click();
  // The figures are 90 minutes old, and 1.5 hours are rounded up to 2.
  await expect(page.getByText("Обновлено 2 ч назад")).toBeVisible();
  // One dash for each of the three figures that are null; a zero would claim that nothing was
  // published.
  await expect(page.getByText("—", { exact: true })).toHaveCount(3);
  // 150050 kopecks are 1500.50 roubles, rounded to 1501. The pattern uses `\s` because the
  // thousands may be set off by a no-break space.
  await expect(page.getByText(/^1\s501\s₽$/)).toBeVisible();
  await expect(page.getByText(/^1\s234$/)).toBeVisible();
  await page.getByTestId("obs-stats-back").click();
  await expect(page.getByTestId("obs-feed-title")).toBeVisible();
});

test("an observer who wants to earn confirms it and gets to the performers' tasks", async ({
  page,
  sandbox,
  shot,
}) => {
  await openAs(page, sandbox, MARIA);
  await page.getByTestId("obs-convert-earn").click();
  await expect(page.getByText(/Понадобится паспорт и статус самозанятого/)).toBeVisible();
  await shot("observer-question");
  // Declining must change nothing and leave the button usable, so the question is called up twice.
  await page.getByRole("button", { name: "Не сейчас" }).click();
  await page.getByTestId("obs-convert-earn").click();
  await page.getByRole("button", { name: "Переключить" }).click();
  await expect(page.getByTestId("perf-feed-toggle-map")).toBeVisible();
  // The screen could change without the choice being kept, so the sandbox's record is checked as
  // well.
  expect((await sandbox.person({ phone: MARIA })).me.defaultMode).toBe("performer");
});

test.describe("with trouble on the line", () => {
  // `ERR_FAILED` is what the browser reports for the map's script, which the last test of this
  // group aborts.
  test.use({ expectedErrors: /Failed to load resource|ERR_FAILED/ });

  test("an observer whose change to customer fails learns why and can try again", async ({
    page,
    sandbox,
  }) => {
    await openAs(page, sandbox, MARIA);
    // Without `times` a single request is lost, so the same two presses succeed further down.
    await sandbox.intercept({ path: "/users/me/settings", drop: "before" });
    await page.getByTestId("obs-convert-publish").click();
    await page.getByRole("button", { name: "Переключить" }).click();
    await expect(page.getByText("Не удалось переключить режим.")).toBeVisible();
    await expect(page.getByText("Нет соединения. Проверьте интернет")).toBeVisible();
    await page.getByRole("button", { name: "ОК", exact: true }).click();
    await page.getByTestId("obs-convert-publish").click();
    await page.getByRole("button", { name: "Переключить" }).click();
    await expect(page.getByTestId("customer-home-fab")).toBeVisible();
  });

  test("a feed that failed at the start is loaded again by itself", async ({ page, sandbox }) => {
    // Without its zones the feed can't load any tasks, so the counter stays at zero.
    await sandbox.intercept({ path: "/observer/zones", answer: { status: 500 }, times: 100 });
    await page.clock.install();
    await openAs(page, sandbox, MARIA);
    await expect(counter(page)).toHaveText("~0 задач");
    await expect(page.getByText("Не удалось загрузить ленту.")).toBeVisible();
    await page.getByTestId("obs-feed-toggle-list").click();
    await page.clock.fastForward(10_000);
    await sandbox.clearIntercepts();
    // The trouble moves on from the zones to the tasks: the zone's button appears after the next
    // reading, while the message about the feed remains.
    await sandbox.intercept({ path: "/observer/feed", answer: { status: 500 }, times: 100 });
    await poll(page);
    await expect(page.getByTestId("obs-feed-zone-city")).toBeVisible();
    await page.clock.fastForward(10_000);
    await expect(page.getByText("Не удалось загрузить ленту.")).toBeVisible();
    await sandbox.clearIntercepts();
    await poll(page);
    await expect(page.getByText(FRIDGE)).toBeVisible();

    // Loaded tasks stay when reading them again fails.
    await sandbox.intercept({ path: "/observer/feed", answer: { status: 500 }, times: 100 });
    await poll(page);
    // Gives timers that were started by the failed reading a chance to fire before the notice is
    // expected.
    await page.clock.fastForward(10_000);
    await expect(page.getByTestId("not-refreshed")).toBeVisible();
    await expect(page.getByText(FRIDGE)).toBeVisible();
  });

  test("without a map the list still shows the tasks", async ({ page, sandbox, shot }) => {
    // In a browser the map's script is kept from loading; the phone's bundle goes without a map
    // for a reason of its own.
    if (!isOnPhone) await page.route(/LeafletMap/, (route) => route.abort());
    await openAs(page, sandbox, MARIA);
    // The bundle for the played phone has no key for maps.
    if (isOnPhone) await expect(page.getByText(/^Карта недоступна в этой сборке/)).toBeVisible();
    await expect(counter(page)).not.toHaveText("~0 задач");
    await shot("observer-no-map");
    await page.getByTestId("obs-feed-toggle-list").click();
    await expect(page.getByText(FRIDGE)).toBeVisible();

    // The phone has no blocked script to let through, so the recovery is tried in the browser
    // alone.
    if (isOnPhone) return;
    await page.getByTestId("obs-feed-toggle-map").click();
    await page.unroute(/LeafletMap/);
    // The event prompts another attempt to load the map, so the route has to be lifted before it
    // is sent.
    await page.evaluate(() => window.dispatchEvent(new Event("online")));
    await expect(pin(page, FRIDGE).first()).toBeVisible();
  });
});

test("an empty zone says so", async ({ page, sandbox, shot }) => {
  const body = { tasks: [], precisionM: 300, zoneCode: "TVER" };
  // The feed is read repeatedly, and a single empty answer would soon be replaced by the sandbox's
  // tasks.
  await sandbox.intercept({ path: "/observer/feed", answer: { status: 200, body }, times: 100 });
  await openAs(page, sandbox, MARIA);
  await page.getByTestId("obs-feed-toggle-list").click();
  await expect(page.getByText("В этой области нет задач.")).toBeVisible();
  await expect(counter(page)).toHaveText("~0 задач");
  await shot("observer-empty");
});

test("a small phone and large type keep every button in reach", async ({ page, sandbox, shot }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await openAs(page, sandbox, MARIA);
  await pin(page, FRIDGE).first().waitFor();
  await shot("observer-320-map");
  // `force` skips the check that nothing lies over the pin, which may well happen on a map this
  // small.
  await pin(page, FRIDGE).first().click({ force: true });
  // A ratio of 1 asks for the whole button to be in view, not just an edge of it.
  await expect(page.getByTestId("obs-preview-cta-customer")).toBeInViewport({ ratio: 1 });
  await shot("observer-320-preview");
  await page.setViewportSize({ width: 320, height: 568 });
  await enlargeType(page);
  await shot("observer-320-preview-large");
  await page.getByTestId("obs-preview-close").click();
  await expect(page.getByTestId("obs-preview-close")).toHaveCount(0);
  await shot("observer-320-map-large");
  // The counter and the note leave more of the map free than a pin needs.
  const [over, under] = [await counter(page).boundingBox(), await disclaimer(page).boundingBox()];
  // Measures from the counter's lower edge to the note's upper edge: a counter at 100 that is 30
  // high and a note at 250 leave 120 pixels.
  expect((under?.y ?? 0) - (over?.y ?? 0) - (over?.height ?? 0)).toBeGreaterThan(80);
  await page.getByTestId("obs-feed-toggle-list").click();
  await expect(page.getByText(FRIDGE)).toBeVisible();
  await page.getByText(FRIDGE).click();
  await enlargeType(page);
  await shot("observer-320-task-large");
  // In large type the task may be longer than the screen, so here the button has to be reachable
  // by scrolling, not visible at once.
  await page.getByTestId("obs-detail-cta-customer").scrollIntoViewIfNeeded();
  await expect(page.getByTestId("obs-detail-cta-customer")).toBeInViewport();
});

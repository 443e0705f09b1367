/*
 * Plays a performer who looks for work in a list and on a map, with the sandbox supplying tasks,
 * events and failures. The tests change something on the server or in the browser's position and
 * then check what the open screen makes of it: which cards it shows, what radius it names and
 * where the list stands. Some also read the sandbox's request log or the stored person, since a
 * screen alone doesn't show how often it searched or what it saved.
 */
import { ANNA, expect, IGOR, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";

test("a performer looks for work in the list and on the map", async ({ page, sandbox, shot }) => {
  await openAs(page, sandbox, IGOR);
  const cards = page.getByTestId("perf-feed-card");
  await expect(cards.filter({ hasText: "Выгулять двух собак" })).toContainText("≈ 480 ₽");
  await expect(page.getByText("Радиус поиска: 5 км")).toBeVisible();
  await shot("feed-list");

  // The answer is held so that the state in between lasts long enough to be seen; letGo ends it.
  await sandbox.intercept({ path: "/tasks/feed", held: true });
  await page.getByTestId("perf-feed-category-COURIER").click();
  // While the category loads, the old tasks stay, but pale.
  await expect(page.getByTestId("perf-feed-tasks")).toHaveCSS("opacity", "0.4");
  await sandbox.letGo();
  await expect(cards.filter({ hasText: "Выгулять двух собак" })).toHaveCount(0);
  await expect(cards.filter({ hasText: "Отвезти ключи в офис" })).toBeVisible();
  await page.getByTestId("perf-feed-category-all").click();

  await page.getByTestId("perf-feed-toggle-map").click();
  const map = page.getByTestId("perf-feed-map-list");
  await expect(page.getByText("Радиус поиска: 6 км")).toBeVisible();
  // The pin, not the card below the map, whose name is longer than the title.
  const pin = page.getByRole("button", { name: "Повесить телевизор на стену", exact: true });
  await expect(pin.locator("svg").first()).toBeVisible();
  await shot("feed-map");
  // The log is emptied here, so the count below covers the zooming and not the earlier loads.
  await sandbox.forgetRequests();
  // Three clicks within one call follow each other without a pause. Separate clicks from the test
  // could be far enough apart to be searched one by one.
  await page.getByTestId("perf-feed-map-zoom-in").evaluate((button: HTMLElement) => {
    for (let step = 0; step < 3; step++) button.click();
  });
  // Three steps that halve the radius lead from 6 km to 3, 1.5 and 0.75, shown as 0.8. Waiting for
  // this also ensures that the movement is over before the requests are counted.
  await expect(page.getByText("Радиус поиска: 0.8 км")).toBeVisible();
  await expect(map.getByText("Повесить телевизор на стену")).toHaveCount(0);
  const { items } = await sandbox.requests({ path: "/tasks/feed" });
  expect(items.length, "a movement in steps is searched once").toBe(1);

  await map.getByText("Отвезти ключи в офис").click();
  await expect(page.getByTestId("perf-task-detail-accept")).toBeVisible();
});

test("new tasks wait above a list that is being read, and lost ones vanish", async ({
  page,
  sandbox,
  shot,
}) => {
  // The list has to be long enough to scroll to 1500 pixels.
  await sandbox.fillFeed({ count: 60 });
  await openAs(page, sandbox, IGOR);
  const list = page.getByTestId("perf-feed-list");
  await expect(page.getByTestId("perf-feed-card").first()).toBeVisible();
  /** Scrolls the list and waits until the screen has noticed. */
  const scroll = (top: number) =>
    list.evaluate((element, to) => {
      // The listener is added before the position changes, or the event could be missed. A call
      // that leaves the list where it is fires no event and would wait in vain, so each call here
      // has to move it.
      const noticed = new Promise((resolve) => {
        element.addEventListener("scroll", () => requestAnimationFrame(resolve), { once: true });
      });
      element.scrollTop = to;
      return noticed;
    }, top);

  // A new task alone isn't announced; the event sent after it tells the performer's phone. The id
  // is returned for the task that is cancelled later.
  const addTask = async (title: string) => {
    const { taskId } = await sandbox.addTask({
      customer: ANNA,
      fields: { title, category: "COURIER", location: { lat: 56.8587, lng: 35.9176 } },
    });
    await sandbox.sendEvent({ phone: IGOR, eventCode: "task_new_nearby", context: { taskId } });
    return taskId;
  };

  // The list is at its top, so the task appears at once and no pill is needed.
  await addTask("Сразу видна");
  await expect(list.getByText("Сразу видна")).toBeVisible();

  await scroll(1500);
  // These two arrive while the list is scrolled down. They wait behind the pill, which counts
  // them.
  const taskId = await addTask("Подождёт первой");
  await addTask("Подождёт второй");
  await expect(page.getByRole("button", { name: "2 новые задачи, обновить" })).toBeVisible();
  await shot("feed-pill");
  await page.getByTestId("perf-feed-pill").click();
  await expect(page.getByTestId("perf-feed-pill")).toHaveCount(0);

  // After a look at the map the list starts at its top, so its new tasks are simply shown.
  await addTask("Подождёт карту");
  // The pill shows that the task has arrived and is waiting. Without this wait the map could be
  // opened too early to test anything.
  await expect(page.getByTestId("perf-feed-pill")).toBeVisible();
  await page.getByTestId("perf-feed-toggle-map").click();
  await page.getByTestId("perf-feed-toggle-list").click();
  await expect(list.getByText("Подождёт карту")).toBeVisible();
  await expect(page.getByTestId("perf-feed-pill")).toHaveCount(0);

  // After a look at a task the list is at the same place.
  await scroll(1500);
  await list.getByRole("button").filter({ hasText: "№ 8" }).first().click();
  await page.goBack();
  await expect(list).toBeVisible();
  // The place is restored some time after the list appears, hence the polling, and it needn't be
  // exactly 1500.
  await expect.poll(() => list.evaluate(({ scrollTop }) => scrollTop)).toBeGreaterThan(1000);

  await scroll(0);
  await expect(list.getByText("Подождёт первой")).toBeVisible();

  // The first of the waiting tasks is cancelled, and its card has to go without a reload while the
  // second stays.
  await sandbox.moveTask({ taskId, status: "cancelled_by_customer" });
  await expect(list.getByText("Подождёт первой")).toHaveCount(0);
  await expect(list.getByText("Подождёт второй")).toBeVisible();

  // A change of category leads to the top of the list.
  await scroll(1500);
  await page.getByTestId("perf-feed-category-COURIER").click();
  await expect(list.getByText("Подождёт второй")).toBeInViewport();
});

test.describe("when the feed can't be read", () => {
  test.use({ expectedErrors: /Failed to load resource/ });

  test("the map doesn't claim that there is nothing", async ({ page, sandbox }) => {
    // The many repetitions cover whatever the screen retries by itself, so the failure lasts until
    // it's cleared below.
    await sandbox.intercept({ path: "/tasks/feed", answer: { status: 500 }, times: 100 });
    await openAs(page, sandbox, IGOR);
    await page.getByTestId("perf-feed-toggle-map").click();
    await expect(page.getByText("Не удалось загрузить ленту.")).toBeVisible();
    await sandbox.clearIntercepts();
    await page.getByRole("button", { name: "Повторить" }).click();
    await expect(page.getByTestId("perf-feed-card").first()).toBeVisible();
  });
});

test("where nothing is near, the search is widened", async ({ page, context, sandbox, shot }) => {
  // A village 13 km from the nearest task.
  await context.setGeolocation({ latitude: 56.68, longitude: 35.95 });
  await openAs(page, sandbox, IGOR);
  // The distance may be any from 10 to 19 km, and \s also accepts a no-break space before the
  // unit.
  await expect(
    page.getByText(/В радиусе поиска пусто, но ближайшая задача — в 1\d\sкм/),
  ).toBeVisible();
  await shot("feed-empty");
  // The nearest task is about 13 km away, so 10 km still finds nothing and the screen has to offer
  // 20.
  await page.getByRole("button", { name: "Искать в радиусе 10 км" }).click();
  await expect(page.getByText("Радиус поиска: 10 км")).toBeVisible();
  await page.getByRole("button", { name: "Искать в радиусе 20 км" }).click();
  await expect(page.getByTestId("perf-feed-card").first()).toBeVisible();
  // The wider radius is kept with the person on the server, in metres: 20 km are 20 000.
  expect((await sandbox.person({ phone: IGOR })).me.searchRadiusM).toBe(20_000);
});

test.describe("without a position", () => {
  test.use({ permissions: [], expectedErrors: /422/ });

  test("the feed says what it needs", async ({ page, context, sandbox, shot }) => {
    // With neither a permission nor a home, the feed has no point to search around.
    await sandbox.changePerson({ phone: IGOR, me: { homeLocation: null, homeLocationSet: false } });
    await openAs(page, sandbox, IGOR);
    await expect(page.getByText(/разрешите доступ к геолокации или укажите/)).toBeVisible();
    await shot("feed-unlocated");
    // The request is refused, as the context grants nothing, so the screen has to offer the
    // profile as the other way.
    await page.getByRole("button", { name: "Разрешить геолокацию" }).last().click();
    await expect(page.getByRole("button", { name: "Открыть профиль" })).toBeVisible();

    await context.grantPermissions(["geolocation"]);
    await page.reload();
    await expect(page.getByTestId("perf-feed-card").first()).toBeVisible();
    await shot("feed-no-home");
    // Saves the current position as the home, which is why the stored coordinates are checked
    // below.
    await page.getByTestId("perf-feed-no-point-save").click();
    await expect(page.getByTestId("perf-feed-no-reference-point")).toHaveCount(0);
    const { me } = await sandbox.person({ phone: IGOR });
    expect(me.homeLocation).toMatchObject({ latitude: 56.8587, longitude: 35.9176 });
  });
});

test("a small phone and large type cut nothing off", async ({ page, sandbox, shot }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await openAs(page, sandbox, IGOR);
  await expect(page.getByTestId("perf-feed-card").first()).toBeVisible();
  await shot("feed-320");
  for (const tab of ["Задачи", "Мои задачи", "Выплаты", "События", "Профиль"]) {
    // The name is matched from its start, so "Задачи" doesn't find "Мои задачи", while a tab may
    // still have more after its label.
    const label = page.getByRole("tab", { name: new RegExp(`^${tab}`) }).getByText(tab);
    // Text that is wider than its box has been cut off.
    expect(await label.evaluate((text) => text.scrollWidth <= text.clientWidth), tab).toBe(true);
  }
  await page.getByTestId("perf-feed-toggle-map").click();
  await expect(
    page.getByTestId("perf-feed-map-list").getByTestId("perf-feed-card").first(),
  ).toBeVisible();
  await shot("feed-map-320");
  await page.getByTestId("perf-feed-toggle-list").click();
  // The event gives the tab its unread mark of 1, whose height is checked once the type is large.
  await sandbox.sendEvent({ phone: IGOR, eventCode: "payout_hold" });
  const unread = page.getByRole("tab", { name: "События" }).getByText("1", { exact: true });
  await expect(unread).toBeVisible();
  await enlargeType(page);
  await shot("feed-320-large");
  expect(await unread.evaluate((text) => text.scrollHeight <= text.clientHeight)).toBe(true);
  const card = page.getByTestId("perf-feed-card").filter({ hasText: "Выгулять двух собак" });
  const title = await card.getByText("Выгулять двух собак").boundingBox();
  const price = await card.getByText("500 ₽", { exact: true }).boundingBox();
  // A title that can't be measured gives Infinity, so the comparison fails instead of passing by
  // accident.
  const titleEnd = (title?.y ?? Infinity) + (title?.height ?? 0);
  // The price starts at or below the title's lower edge, so the two never share a line.
  expect(price?.y, "the title has its lines to itself").toBeGreaterThanOrEqual(titleEnd);
});

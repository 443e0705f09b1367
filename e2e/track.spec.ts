/*
 * Follows a customer's task through its life on the customer's screens, from the search to the
 * rating and the receipt, with refusals, cancellations, lost connections and a small screen on the
 * side. ANNA works the page, while the sandbox moves the task (`moveTask`, `skipAhead`) and
 * `askAs` sends what the performer would, so the page often has to react to a change made
 * elsewhere. The tests that use `goDown` rely on one order: load the screen, go down, act, set up
 * any refusal, then `comeBack`, after which the waiting actions are sent.
 */
import type { Page } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";
import { askAs } from "./askAs";
import { ANNA, expect, IGOR, isOnPhone, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";
import { tapAgain } from "./tapAgain";
import { tapTwice } from "./tapTwice";

test("the customer's screen follows the task by itself to its receipt", async ({
  page,
  sandbox,
  request,
  shot,
}) => {
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    fields: { title: "Повесить полку", category: "REPAIR" },
  });
  /** Live events bring the state: the screen itself asks only once a minute. */
  const shows = (name: string) =>
    expect(page.getByRole("heading", { name, exact: true }).first()).toBeVisible();
  await openAs(page, sandbox, ANNA);
  await page.getByText("Повесить полку").click();
  await expect(page.getByText("Радиус: ~")).toBeVisible();
  await shows("Поиск исполнителя");
  await expect(page.locator(".leaflet-marker-icon svg").first()).toBeVisible();
  await shot("track-search");

  await sandbox.moveTask({ taskId, status: "accepted", performer: IGOR });
  await shows("Исполнитель в пути");
  await expect(page.getByText("Игорь П")).toBeVisible();
  await expect(page.getByText("Ждём геопозицию исполнителя")).toBeVisible();
  // The position is sent until the screen is listening, as a phone does on the way.
  await expect(async () => {
    // Every try makes a new point with the current time. The short wait of one second lets
    // `toPass` repeat the whole block soon, so a point sent before the screen listens is simply
    // followed by another.
    const onTheWay = { lat: 56.862, lng: 35.905, recordedAt: new Date().toISOString() };
    await askAs(request, sandbox, IGOR, `/tasks/${taskId}/gps-trail`, { points: [onTheWay] });
    const toPerformer = page.getByRole("button", { name: "К исполнителю" });
    await expect(toPerformer).toBeVisible({ timeout: 1_000 });
  }).toPass();
  await expect(page.getByText("Ждём геопозицию исполнителя")).toHaveCount(0);
  await shot("track-accepted");

  // The socket breaks, and the screen catches up on what it has missed.
  await sandbox.closeSockets({ phone: ANNA, code: 1011 });
  // The person's and the task's connections are closed separately, both before the move, so that
  // no open socket can carry the news.
  await sandbox.closeSockets({ taskId, code: 1011 });
  await sandbox.moveTask({ taskId, status: "in_progress" });
  await expect(page.getByRole("heading", { name: "В работе — 0 мин" })).toBeVisible();
  await shot("track-in-progress");

  await sandbox.moveTask({ taskId, status: "pending_review" });
  await shows("Ожидает подтверждения");
  await shot("track-review");
  await tapTwice(page.getByTestId("cust-review-confirm"));
  await shows("Оцените исполнителя");
  // Both taps come in one go, before the screen can react, and yet only one request may reach the
  // server.
  expect((await sandbox.requests({ path: "/tasks/:id/confirm" })).items).toHaveLength(1);
  await shot("track-rate");
  const comment = page.getByTestId("cust-rate-comment");
  // The spaces tell two things apart: the draft comes back exactly as typed after leaving the
  // screen, while the saved review has them removed.
  await comment.fill("  Ровно и быстро ");
  await page.getByRole("button", { name: "Задачи" }).click();
  // The banner with the news may still be on the screen, with the same text.
  await page.getByTestId("customer-home-list").getByText("Повесить полку").click();
  await expect(comment).toHaveValue("  Ровно и быстро ");
  await page.getByTestId("cust-rate-star-4").click();
  const submit = page.getByTestId("cust-rate-submit");
  // `tapAgain` sends in the rating itself and then looks for 200 ms at the place of the pressed
  // button. `undefined` means that no other button appeared there. On a phone the rating is sent
  // with a plain press.
  if (isOnPhone) await submit.click();
  else expect(await tapAgain(submit), "what a quick second tap presses").toBeUndefined();
  await shows("Задача завершена");
  await expect(page.getByText("4 из 5")).toBeVisible();
  expect((await sandbox.task({ taskId })).record.review).toMatchObject({
    rating: 4,
    comment: "Ровно и быстро",
  });
  await sandbox.skipAhead({ taskId });
  await shows("Задача выполнена и оплачена");
  await expect(page.getByTestId("cust-done-npd-receipt")).toBeVisible();
  await shot("track-done");
});

test("a tap meant for the chat doesn't pay for work that is reported at that moment", {
  tag: "@browser",
}, async ({ page, sandbox }) => {
  const task = { customer: ANNA, performer: IGOR, status: "in_progress" } as const;
  const { taskId } = await sandbox.addTask(task);
  await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/in-progress`);
  // The promise is wrapped in an object because `evaluateHandle` would wait for a bare promise,
  // and the task is moved only after this call. `evaluate` below takes the promise out and waits
  // for the answer.
  const pays = await page.getByTestId("cust-inprogress-chat").evaluateHandle((chat) => {
    // The place is measured while the chat button is still there, and its middle is kept: a button
    // at left 20 and 100 wide gives x = 70.
    const { left, top, width, height } = chat.getBoundingClientRect();
    const [x, y] = [left + width / 2, top + height / 2];
    const look = async () => {
      for (;;) {
        await new Promise(requestAnimationFrame);
        const confirm = document.querySelector("[data-testid=cust-review-confirm]");
        const place = confirm?.getBoundingClientRect();
        const lies = place && place.top < y && y < place.bottom && place.left < x;
        // Answers in the first frame where the confirm button lies at that place: true if a tap
        // there would hit it, false if something else covers it.
        if (lies) return confirm?.contains(document.elementFromPoint(x, y));
      }
    };
    return { answer: look() };
  });
  await sandbox.moveTask({ taskId, status: "pending_review" });
  expect(await pays.evaluate(({ answer }) => answer)).toBe(false);
  await page.getByTestId("cust-review-confirm").click();
  await expect(page.getByTestId("cust-rate-submit")).toBeVisible();
});

test("every other state has a look of its own", async ({ page, sandbox, shot }) => {
  // `task.fields` is spread after the title, so a case adds its own fields without losing the
  // title. Spreading it when it is undefined adds nothing.
  const add = (title: string, task: Partial<Parameters<typeof sandbox.addTask>[0]>) =>
    sandbox.addTask({ customer: ANNA, ...task, fields: { title, ...task.fields } });
  const unpaid = await add("Вымыть окна", { fields: { paymentStatus: "init" } });
  const expired = await add("Выгулять собаку", { status: "expired" });
  // A date that has long passed makes the performer late, whenever the test runs.
  const late = await add("Собрать стол", {
    performer: IGOR,
    fields: { scheduledDate: "2020-01-01", scheduledTime: "10:00" },
  });
  const cargo = await add("Перевезти диван", { performer: IGOR, withRoute: true });
  const cancelled = await add("Починить кран", { status: "cancelled_by_customer" });
  await openAs(page, sandbox, ANNA);
  const show = async ({ taskId }: { taskId: string }, stage: string, text: string) => {
    // Changes only the hash, so the application moves to the next task without loading again. The
    // link is passed as an argument, because the function runs in the page and can't see the
    // test's variables.
    await page.evaluate((link) => {
      location.hash = link;
    }, `quorvel://tasks/${taskId}/${stage}`);
    await expect(page.getByRole("heading", { name: text })).toBeVisible();
    await shot(`track-${text}`);
  };
  await show(unpaid, "waiting", "Задача ждёт оплаты");
  await show(expired, "waiting", "Исполнитель не найден");
  await show(late, "accepted", "Исполнитель опаздывает");
  await show(cargo, "in-progress", "Перевозчик найден");
  // The stage in the link needn't fit the task's state: the cancelled task is opened through
  // `accepted` and still shows as cancelled.
  await show(cancelled, "accepted", "Задача отменена");
});

test.describe("money and trouble", () => {
  /** The browser reports the missing business profile of a private customer. */
  test.use({ expectedErrors: /legal-entity/ });

  // The bank's buttons are inside a frame, so a search on the page itself wouldn't find them.
  const bank = (page: Page) => page.frameLocator("iframe").getByRole("button");

  test("a refused card leaves the task unpaid, and it can be paid again", async ({
    page,
    sandbox,
  }) => {
    await openAs(page, sandbox, ANNA);
    await page.getByText("Забрать документы").click();
    await page.getByTestId("cust-waiting-pay").click();
    await bank(page).filter({ hasText: "Отказаться" }).click();
    await expect(page.getByText("3DS-подтверждение не прошло")).toBeVisible();
    await expect(page.getByRole("heading", { name: "Задача ждёт оплаты" })).toBeVisible();
    // While the task is unpaid, the application mustn't look for performers nearby. The refusal is
    // on the screen by now, so the empty list covers everything up to it.
    const { items } = await sandbox.requests({ path: "/tasks/:id/performers-nearby-snapshot" });
    expect(items).toEqual([]);

    await page.getByTestId("cust-waiting-pay").click();
    await bank(page).filter({ hasText: "Оплатить" }).click();
    await expect(page.getByRole("heading", { name: "Поиск исполнителя" })).toBeVisible();
    await expect(page.getByTestId("cust-waiting-webview")).toHaveCount(0);

    // The way back doesn't lead through the bank's pages, and a slow list doesn't show the task as
    // unpaid.
    await sandbox.intercept({ path: "/tasks/my-active", held: true, times: 9 });
    await page.goBack();
    await expect(page.getByRole("heading", { name: "Ищу помощника" })).toBeVisible();
    const card = page.getByRole("button", { name: /Забрать документы/ });
    await expect(card).toContainText("Поиск исполнителя");
    await sandbox.letGo();
  });

  test("a higher price that the performer asks for is paid at the bank", async ({
    page,
    sandbox,
    request,
    shot,
  }) => {
    const { taskId } = await sandbox.addTask({
      customer: ANNA,
      performer: IGOR,
      fields: { pricePerformerKop: 100_000 },
    });
    await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/accepted`);
    // The task starts at 100,000 kopecks, which is 1,000 roubles, and the performer asks for
    // 1,200. The customer is shown 1,380, which is 1,200 × 1.15.
    await askAs(request, sandbox, IGOR, `/tasks/${taskId}/price-offer`, { pricePerformer: 1200 });
    await page.getByTestId("price-offer-accept").click();
    await shot("track-offer-bank");
    await bank(page).filter({ hasText: "Оплатить" }).click();
    await expect(page.getByTestId("cust-accepted-price-webview")).toHaveCount(0);
    await expect(page.getByText("Оплата не подтверждена")).toHaveCount(0);
    await expect(page.getByTestId("cust-accepted-price-offer")).toHaveCount(0);
    await expect(page.getByText("1 380 ₽")).toBeVisible();
  });

  test("a performer is replaced once, and the task is cancelled and repeated", async ({
    page,
    sandbox,
    shot,
  }) => {
    const { taskId } = await sandbox.addTask({
      customer: ANNA,
      performer: IGOR,
      fields: { title: "Повесить полку" },
    });
    await openAs(page, sandbox, ANNA);
    await page.getByText("Повесить полку").click();
    await page.getByTestId("cust-accepted-replace").click();
    await page.getByRole("dialog").getByRole("button", { name: "Сменить" }).click();
    await expect(page.getByRole("heading", { name: "Поиск исполнителя" })).toBeVisible();

    // The same performer accepts again. The replacement was used up by the first one, so the
    // button now tells about the limit.
    await sandbox.moveTask({ taskId, status: "accepted", performer: IGOR });
    await expect(page.getByTestId("cust-accepted-replace")).toContainText("Лимит смены");
    await page.getByTestId("cust-accepted-cancel").click();
    await page.getByTestId("cancel-reason-rescheduled").click();
    await shot("track-cancel-reason");
    await page.getByTestId("cancel-reason-confirm").click();
    await expect(page.getByTestId("customer-home-list")).toBeVisible();
    await expect(page.getByText("Повесить полку")).toHaveCount(0);

    await page.getByTestId("customer-home-tab-history").click();
    await page.getByText("Повесить полку").click();
    await page.getByTestId("cust-done-repeat").click();
    await page.getByRole("dialog").getByRole("button", { name: "Повторить задачу" }).click();
    await expect(page.getByTestId("cust-create-title")).toHaveValue("Повесить полку");
    // The copied address keeps its exact place. Another street would lose it.
    await expect(page.getByText("Место указано точкой на карте")).toBeVisible();
    // The repeated task brings its title and place but no date, so the date is what the form asks
    // for first. After another address is typed, the gate names the address.
    await expect(page.getByTestId("cust-create-gate")).toContainText("дату");
    await page.getByTestId("cust-create-address").fill("Тверь, ул. Склизкова, 3");
    await expect(page.getByTestId("cust-create-gate")).toContainText("адрес");

    // The customer is asked before the repeated task replaces a draft.
    await page.getByTestId("cust-create-back").click();
    await page.getByTestId("cust-done-repeat").click();
    await expect(page.getByRole("dialog")).toContainText("уже начали заполнять");
  });

  test("a search without a result is shown at once", async ({ page, sandbox }) => {
    const { taskId } = await sandbox.addTask({
      customer: ANNA,
      fields: { title: "Редкая работа" },
    });
    await openAs(page, sandbox, ANNA);
    await page.getByText("Редкая работа").click();
    await expect(page.getByRole("heading", { name: "Поиск исполнителя" })).toBeVisible();
    // The search widens several times before it ends.
    while ((await sandbox.task({ taskId })).record.status === "published") {
      await sandbox.skipAhead({ taskId });
    }
    await expect(page.getByRole("heading", { name: "Исполнитель не найден" })).toBeVisible();
  });
});

test.describe("without a network", () => {
  test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

  // Leaves the work confirmed on the screen but not on the server, and returns the task's id. The
  // review screen has to be loaded before `goDown`, because nothing can be read after it.
  async function confirmOffline(page: Page, sandbox: Control) {
    const { taskId } = await sandbox.addTask({
      customer: ANNA,
      performer: IGOR,
      status: "pending_review",
    });
    await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/review`);
    await expect(page.getByTestId("cust-review-confirm")).toBeVisible();
    await sandbox.goDown();
    await page.getByTestId("cust-review-confirm").click();
    return taskId;
  }

  test("work is confirmed and rated; both arrive once and in order", async ({ page, sandbox }) => {
    const taskId = await confirmOffline(page, sandbox);
    await page.getByTestId("cust-rate-star-5").click();
    await page.getByTestId("cust-rate-submit").click();
    await expect(page.getByText("5 из 5")).toBeVisible();
    // Screens below the current one may have a banner too, so only the visible one is taken.
    const banner = page.getByTestId("offline-status-banner").filter({ visible: true });
    await expect(banner).toContainText("2 действия");

    // Forgets the earlier requests while the server is still down, so the list below begins with
    // what is sent after the return.
    await sandbox.forgetRequests();
    await sandbox.comeBack();
    const sent = async () => {
      const { items } = await sandbox.requests({ method: "POST" });
      // Keeps only the requests about this task and then cuts each path down to its last part:
      // `/tasks/7/review` becomes `review`. The exact array checks both number and order.
      const paths = items.map(({ path }) => path).filter((path) => path.includes(taskId));
      return paths.map((path) => path.split("/").at(-1));
    };
    await expect.poll(sent).toEqual(["confirm", "review"]);
    await expect
      .poll(async () => (await sandbox.task({ taskId })).record.review)
      .toMatchObject({ rating: 5 });
  });

  test("a rating that waits to be sent stays when the task is read again", async ({
    page,
    sandbox,
  }) => {
    const { taskId } = await sandbox.addTask({
      customer: ANNA,
      performer: IGOR,
      status: "completed",
      fields: { title: "Повесить полку" },
    });
    const openTask = async () => {
      await page.getByTestId("customer-home-tab-history").click();
      await page.getByText("Повесить полку").click();
    };
    await openAs(page, sandbox, ANNA);
    await openTask();
    const path = "/tasks/:id/review";
    await sandbox.intercept({ method: "POST", path, drop: "before", times: 1_000 });
    await page.getByTestId("cust-rate-star-4").click();
    await page.getByTestId("cust-rate-submit").click();
    await expect(page.getByText("4 из 5")).toBeVisible();
    await page.goBack();
    await sandbox.moveTask({ taskId, status: "paid_out" });
    await openTask();
    // This heading shows that the newer record has arrived, and it comes without a review. Only
    // then does the rating below prove that the waiting one was kept.
    await expect(page.getByRole("heading", { name: "Задача выполнена и оплачена" })).toBeVisible();
    await expect(page.getByText("4 из 5")).toBeVisible();
  });

  test("a rating that the server refuses can be corrected on its form", async ({
    page,
    sandbox,
  }) => {
    const { taskId } = await sandbox.addTask({
      customer: ANNA,
      performer: IGOR,
      status: "completed",
    });
    await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/rate`);
    await page.getByTestId("cust-rate-star-2").click();
    const comment = page.getByTestId("cust-rate-comment");
    await comment.fill("Звоните ему сами");
    // The form shows the server's own message here. The answer is used up by one request, so the
    // corrected rating gets through.
    const body = { code: "VALIDATION_ERROR", message: "Уберите из отзыва телефон" };
    const answer = { status: 422, body };
    await sandbox.intercept({ method: "POST", path: "/tasks/:id/review", answer });
    await page.getByTestId("cust-rate-submit").click();
    await expect(page.getByText("Уберите из отзыва телефон")).toBeVisible();
    await comment.fill("Опоздал");
    await page.getByTestId("cust-rate-submit").click();
    await expect(page.getByText("2 из 5")).toBeVisible();
    expect((await sandbox.task({ taskId })).record.review).toMatchObject({ comment: "Опоздал" });
  });

  test("work whose confirmation is refused later isn't shown as done", async ({
    page,
    sandbox,
  }) => {
    await confirmOffline(page, sandbox);
    await expect(page.getByTestId("cust-rate-submit")).toBeVisible();
    const answer = { status: 403, body: { code: "FORBIDDEN", message: "Аккаунт на проверке" } };
    // Has to be set before `comeBack`, or the waiting confirmation would be accepted.
    await sandbox.intercept({ method: "POST", path: "/tasks/:id/confirm", answer });
    await sandbox.comeBack();
    await expect(page.getByRole("heading", { name: "Ожидает подтверждения" })).toBeVisible();

    // After a new confirmation the refused one no longer needs attention.
    await page.getByTestId("cust-review-confirm").click();
    await expect(page.getByTestId("cust-rate-submit")).toBeVisible();
    await expect(page.getByTestId("offline-status-banner")).toHaveCount(0);
  });

  test("a rating arrives when the work was confirmed by itself after a refusal", async ({
    page,
    sandbox,
  }) => {
    const taskId = await confirmOffline(page, sandbox);
    await page.getByTestId("cust-rate-star-5").click();
    await page.getByTestId("cust-rate-submit").click();
    await expect(page.getByText("5 из 5")).toBeVisible();
    const answer = { status: 403, body: { code: "FORBIDDEN", message: "Аккаунт на проверке" } };
    await sandbox.intercept({ method: "POST", path: "/tasks/:id/confirm", answer });
    await sandbox.comeBack();
    // The refusal takes the customer back to the review, but the rating given after the
    // confirmation must not be lost.
    await expect(page.getByRole("heading", { name: "Ожидает подтверждения" })).toBeVisible();

    // The server completes the task without the customer's confirmation. Now the kept rating can
    // be sent, and nothing may stay waiting in the banner.
    await sandbox.moveTask({ taskId, status: "completed" });
    await expect(page.getByText("5 из 5")).toBeVisible();
    await expect
      .poll(async () => (await sandbox.task({ taskId })).record.review)
      .toMatchObject({ rating: 5 });
    await expect(page.getByTestId("offline-status-banner")).toHaveCount(0);
  });
});

test("on a small phone with large type everything can be read", async ({ page, sandbox, shot }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  const add = (status: "accepted" | "in_progress" | "pending_review" | "completed") =>
    sandbox.addTask({ customer: ANNA, performer: IGOR, status, fields: { paymentStatus: "init" } });
  // An empty stage is the list of tasks. The others are the ends of links, and they also name the
  // screenshots: `/dispute/open` gives `track-small-dispute-open`.
  const stages = [
    ["", ""],
    ["/waiting", (await sandbox.addTask({ customer: ANNA })).taskId],
    ["/accepted", (await add("accepted")).taskId],
    ["/in-progress", (await add("in_progress")).taskId],
    ["/review", (await add("pending_review")).taskId],
    ["/rate", (await add("completed")).taskId],
    ["/dispute/open", (await add("in_progress")).taskId],
  ] as const;
  await openAs(page, sandbox, ANNA);
  await expect(page.getByText("Собрать шкаф и комод")).toBeVisible();
  for (const [stage, taskId] of stages) {
    if (stage) {
      await page.evaluate((link) => {
        location.hash = link;
      }, `quorvel://tasks/${taskId}${stage}`);
      // Several added tasks have this title, and earlier screens may still be in the document, so
      // the last visible match is taken.
      await expect(page.getByText("Помочь по дому").filter({ visible: true }).last()).toBeVisible();
    }
    await enlargeType(page);
    await shot(`track-small${stage.replaceAll("/", "-")}`);
    // A page wider than 320 means that something sticks out sideways. The soft check goes on to
    // the other stages and names the one that failed.
    const width = await page.evaluate(() => document.documentElement.scrollWidth);
    expect.soft(width, stage).toBeLessThanOrEqual(320);
  }
});

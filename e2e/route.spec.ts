/*
 * Follows a route of ten stops from both sides. Three tests work the carrier's screen through lost
 * connections and refused requests, and the last watches the customer's screen while the carrier's
 * requests are posted directly. Each adds its own task to the sandbox and compares what the page
 * shows with what the sandbox has recorded. Order matters offline: the position is set before an
 * arrival is pressed, and answers are intercepted before sandbox.comeBack, because the saved marks
 * go out as soon as the connection returns.
 */
import type { BrowserContext, Page } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";
import { askAs } from "./askAs";
import { ANNA, expect, IGOR, test } from "./fixtures";
import { openAs } from "./openAs";
import { takePhoto } from "./takePhoto";

/** The carrier is out of coverage for a while. */
test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

/** The places of the long route's first two stops. */
const FIRST = { latitude: 56.8598, longitude: 35.9112 };
const SECOND = { latitude: 56.8571, longitude: 35.9059 };

test("a carrier works through a route, and loses nothing without a network", async ({
  page,
  sandbox,
  shot,
  context,
}) => {
  // This triples the time limit, as the test goes through two stops, a restart and a resend.
  test.slow();
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "accepted",
    withRoute: "long",
    fields: { title: "Переезд из пяти квартир", routeStartsAt: new Date().toISOString() },
  });
  // The position is set before the page opens, so the carrier stands at the first stop from the
  // first reading on.
  await context.setGeolocation(FIRST);
  await openAs(page, sandbox, IGOR, `quorvel://perf/tasks/${taskId}/in-progress`);
  const stop = (seq: number) => page.getByTestId(`task-route-point-${seq}`).first();
  const arrive = (seq: number) => page.getByTestId(`task-route-arrive-${seq}`);
  /** Only the next stop is open. The others are folded, and those already passed share one line. */
  const unfold = (seq: number) => page.getByTestId(`task-route-point-${seq}-toggle`).click();
  // A passed stop lies behind two folds: this shared line first, then its own toggle.
  const unfoldDone = () => page.getByTestId("task-route-done-toggle").click();

  // The carrier is at the first stop, but presses the second. Marking an arrival starts the task.
  await unfold(2);
  await arrive(2).click();
  await expect(page.getByText("Вы ближе к точке 1. Отметить прибытие на неё?")).toBeVisible();
  await shot("route-nearest");
  // Accepting the offer records stop 1, although stop 2 was pressed.
  await page.getByRole("dialog").getByRole("button", { name: "Я на точке" }).click();
  await expect(stop(1).getByText(/^Отмечено в/)).toBeVisible();
  await expect(arrive(1)).toHaveCount(0);
  await expect(page.getByText("Пройдено точек: 1 из 10")).toBeVisible();
  expect((await sandbox.task({ taskId })).record.status).toBe("in_progress");

  // A browser has no navigation application that could take the route.
  await page.getByTestId("task-route-open-navigator").click();
  await expect(page.getByText(/^Проверьте, что Яндекс Навигатор установлен/)).toBeVisible();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();

  // Recording damage needs a remark and a photo.
  await stop(1).getByRole("button", { name: "Груз принят, выезжаю" }).click();
  // Two places instead of the expected three, and damage as well, so this record differs from the
  // plan in both respects.
  await page.getByLabel("Количество мест (ожидается 3)").fill("2");
  await page.getByRole("radio", { name: "Груз повреждён" }).click();
  await page.getByRole("textbox", { name: "Замечания" }).fill("Одна коробка промокла");
  // A locator is resolved anew at each use, so this one also serves the form of the second stop.
  const save = page.getByRole("button", { name: "Сохранить отметку" });
  // The first try has a remark but no photo and is turned down. The form keeps its entries, so
  // only the photo has to be added.
  await save.click();
  await expect(page.getByText("Добавьте хотя бы одно фото повреждения.")).toBeVisible();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  await takePhoto(page, () => page.getByRole("button", { name: "Добавить фото" }).click());
  await expect(page.getByRole("button", { name: "Убрать фотографию" })).toBeVisible();
  await shot("cargo-fact-form");

  // From here on there is no network.
  await sandbox.goDown();
  // The same form is saved again, now complete but offline, so both the record and its photo have
  // to wait on the device.
  await save.click();
  // With its cargo recorded, stop 1 has moved into the shared line of passed stops.
  await unfoldDone();
  await unfold(1);
  await expect(stop(1).getByText(/мест: 2/)).toBeVisible();
  // The carrier moves before pressing arrival, so the question about a nearer stop doesn't come up
  // this time.
  await context.setGeolocation(SECOND);
  await arrive(2).click();
  await expect(page.getByText("Прибытие сохранено. Отправится при появлении связи.")).toBeVisible();
  await stop(2).getByRole("button", { name: "Груз принят, выезжаю" }).click();
  await page.getByLabel("Количество мест (ожидается 4)").fill("4");
  // Four of four places and no damage, so neither a remark nor a photo is needed.
  await page.getByRole("radio", { name: "Без видимых повреждений" }).click();
  await save.click();
  // The shared line is still open from before, so only the stop itself has to be unfolded.
  // Clicking the line again would fold it.
  await unfold(2);
  await expect(stop(2).getByText(/мест: 4/)).toBeVisible();
  await shot("route-offline");

  // A report sent now would be refused later, and would keep the other stops from being recorded.
  await page.getByTestId("perf-in-progress-complete").click();
  await expect(page.getByText(/^На точке 3 ещё не отмечено/)).toBeVisible();
  await shot("route-unrecorded-stop");
  // This button leads from the message to the stop it names, so the arrival button of stop 3 must
  // come into view.
  await page.getByTestId("perf-complete-stop").click();
  await expect(arrive(3)).toBeInViewport();

  // The application restarts, still without a network.
  await page.reload();
  await page.getByRole("tab", { name: "Мои задачи" }).click();
  await page.getByText("Переезд из пяти квартир").last().click();
  await expect(arrive(3)).toBeVisible();
  // What was unfolded is not remembered across the restart, so the line and both stops are opened
  // again.
  await unfoldDone();
  await unfold(1);
  await unfold(2);
  await expect(stop(1).getByText(/мест: 2/)).toBeVisible();
  await expect(stop(1).getByRole("button", { name: "Открыть фото исполнителя" })).toBeVisible();
  await expect(stop(2).getByText(/мест: 4/)).toBeVisible();

  // Clearing the log first leaves only what is sent after the connection returns.
  await sandbox.forgetRequests();
  await sandbox.comeBack();
  // One number for each cargo record: the damaged batch has its photo, the other has none. The
  // photo comes last in the queue, so waiting for it means the requests below have been sent.
  await expect
    .poll(async () => (await sandbox.task({ taskId })).facts.map(({ photos }) => photos.length))
    .toEqual([1, 0]);
  const { items } = await sandbox.requests({ method: "POST", path: "/tasks/:id/route/*" });
  // Arrival at stop 1 is missing because it went out before the connection was lost. The first
  // cargo record is sent twice: once in its turn, so that the photo doesn't hold up the marks
  // behind it, and again after the photo's presign request.
  expect(items.map(({ path }) => path.replace(/.*route\//, ""))).toEqual([
    "1/cargo",
    "2/arrive",
    "2/cargo",
    expect.stringMatching(/^cargo\/.*\/photos\/presign$/),
    "1/cargo",
  ]);
  await expect(page.getByText("Пройдено точек: 2 из 10")).toBeVisible();
  await expect(stop(1).getByText("Груз повреждён; Одна коробка промокла")).toBeVisible();
});

/** The carrier marks the first stop of a long route without a network, which starts the task. */
async function startOffline(page: Page, context: BrowserContext, sandbox: Control) {
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "accepted",
    withRoute: "long",
    fields: { routeStartsAt: new Date().toISOString() },
  });
  await context.setGeolocation(FIRST);
  await openAs(page, sandbox, IGOR, `quorvel://perf/tasks/${taskId}/accepted`);
  const arrive = (seq: number) => page.getByTestId(`task-route-arrive-${seq}`);
  // The page must have loaded the task before the network goes, or there would be nothing to
  // press.
  await expect(arrive(1)).toBeVisible();
  await sandbox.goDown();
  await arrive(1).click();
  return { arrive, task: () => sandbox.task({ taskId }) };
}

/**
 * Counts the stops that the sandbox has an arrival for, whatever the page shows.
 */
const arrivalsIn = ({ route }: Awaited<ReturnType<Control["task"]>>) =>
  route.filter(({ arrivedAt }) => arrivedAt).length;

test("a carrier whose start was refused begins at the next stop, and nothing is lost", async ({
  page,
  sandbox,
  context,
}) => {
  const { arrive, task } = await startOffline(page, context, sandbox);
  // The cargo is recorded on top of an arrival that hasn't been sent yet, so it depends on the
  // mark that is about to be refused.
  await page.getByRole("button", { name: "Груз принят, выезжаю" }).click();
  await page.getByLabel("Количество мест (ожидается 3)").fill("3");
  await page.getByRole("radio", { name: "Без видимых повреждений" }).click();
  await page.getByRole("button", { name: "Сохранить отметку" }).click();

  // Under a roof the position was too inexact, and the carrier has left by now.
  const answer = { status: 422, body: { code: "GPS_ACCURACY_LOW", message: "" } };
  // The first arrival of an accepted task goes out as its start, so this is the request to refuse.
  await sandbox.intercept({ path: "/tasks/:id/start", answer });
  await context.setGeolocation(SECOND);
  await sandbox.comeBack();
  await expect(page.getByText("Прибытие не принято. Отметьтесь ещё раз.")).toBeVisible();
  // The cargo record is held back, not dropped: it can't go out before an arrival is accepted.
  await expect(page.getByText("Отправится после отметки, которую сервер не принял")).toBeVisible();
  await page.getByTestId("task-route-point-2-toggle").click();
  await arrive(2).click();
  // Both stops count as reached, though only the second was pressed again. The cargo record of
  // stop 1 then follows.
  await expect.poll(async () => arrivalsIn(await task())).toBe(2);
  await expect.poll(async () => (await task()).facts).toMatchObject([{ seq: 1 }]);
  // The pattern covers the singular and the plural form of the verb, so no leftover warning slips
  // through.
  await expect(page.getByText(/требу[ею]т внимания/)).toHaveCount(0);
});

test("a refused start is made up for at a stop that was marked meanwhile", async ({
  page,
  sandbox,
  context,
}) => {
  const { arrive, task } = await startOffline(page, context, sandbox);
  await context.setGeolocation(SECOND);
  await page.getByTestId("task-route-point-2-toggle").click();
  await arrive(2).click();
  // The second mark must be saved before the connection returns, as the test is about a refusal
  // that finds it already there.
  await expect(arrive(2)).toHaveCount(0);

  const answer = { status: 422, body: { code: "GPS_ACCURACY_LOW", message: "" } };
  await sandbox.intercept({ path: "/tasks/:id/start", answer });
  // For a moment the phone still takes the task for a started one.
  await sandbox.intercept({ method: "GET", path: "/tasks/:id", times: 100, delayMs: 3_000 });
  await sandbox.comeBack();
  // The stop moves down among those ahead, folded.
  await expect(page.getByText("Прибытие не принято. Отметьтесь ещё раз.")).toHaveCount(1);
  await page.getByTestId("task-route-point-1-toggle").click();
  // The carrier stands at stop 2 and presses stop 1, so the question about the nearer stop
  // appears. Accepting it lets stop 2, marked earlier, make up for the refused start.
  await arrive(1).click();
  await page.getByRole("dialog").getByRole("button", { name: "Я на точке" }).click();
  await expect.poll(async () => arrivalsIn(await task())).toBe(2);
});

test("the customer's screen follows the carrier's progress by itself", async ({
  page,
  sandbox,
  shot,
  request,
}) => {
  test.slow();
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "in_progress",
    withRoute: "long",
  });
  // Requests go out in the carrier's name while the page belongs to the customer, so any change on
  // screen has to arrive by itself.
  const post = (path: string, body: object) => askAs(request, sandbox, IGOR, path, body);
  const now = () => new Date().toISOString();
  // The browser's geolocation and the service name coordinates differently. This turns the former
  // into the latter.
  const at = ({ latitude: lat, longitude: lng }: typeof FIRST) => ({ lat, lng });
  const drive = (place: typeof FIRST) =>
    post(`/tasks/${taskId}/gps-trail`, {
      points: [{ ...at(place), recordedAt: now(), accuracyMeters: 10 }],
    });
  await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/in-progress`);
  const map = page.getByTestId("task-route-map");
  // The waiting text shows that no position is known yet, so the marker below can only come from
  // the ones sent here.
  await expect(map.getByText(/^Ждём геопозицию исполнителя/)).toBeVisible();

  // The position is sent repeatedly, as the customer's live channel may open only later.
  await expect(async () => {
    await drive(FIRST);
    // The short limit makes a missed position fail quickly, so that toPass soon sends another.
    await expect(map.getByText("Исполнитель", { exact: true })).toBeVisible({ timeout: 1_000 });
  }).toPass();
  const first = page.getByTestId("task-route-point-1").first();
  await post(`/tasks/${taskId}/route/1/arrive`, { location: at(FIRST), clientRecordedAt: now() });
  await expect(first.getByText(/^Отмечено в/)).toBeVisible();
  await post(`/tasks/${taskId}/route/1/cargo`, {
    id: crypto.randomUUID(),
    kind: "received",
    clientRecordedAt: now(),
    location: at(FIRST),
    places: 3,
    condition: "no_visible_damage",
    remarks: null,
    photos: [],
  });
  // Recording the cargo has folded stop 1 into the shared line on the customer's side too, so both
  // have to be opened.
  await page.getByTestId("task-route-done-toggle").click();
  await page.getByRole("button", { name: /^Точка 1: Забрать, Отмечено в/ }).click();
  await expect(first.getByText(/мест: 3/)).toBeVisible();
  await post(`/tasks/${taskId}/incident`, {
    id: crypto.randomUUID(),
    reason: "breakdown",
    clientRecordedAt: now(),
    location: at(SECOND),
    photos: [],
  });
  await expect(page.getByText("Поломка")).toBeVisible();
  // The customer sees the same route but must get no button for marking an arrival.
  await expect(page.getByRole("button", { name: "Я на точке" })).toHaveCount(0);
  await shot("route-customer");
});

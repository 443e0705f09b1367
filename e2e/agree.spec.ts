/*
 * These scenarios set two people of one task against each other: one acts in the browser, the
 * other through askAs straight against the API. Each scenario first adds a task to the sandbox and
 * opens the screen that suits its status. The first two then check that the open page follows what
 * the other person sent, with no reload in between. The last one stays with a single person, whose
 * photo upload is refused once and then repeated.
 */
import { askAs } from "./askAs";
import { ANNA, expect, IGOR, test } from "./fixtures";
import { openAs } from "./openAs";
import { takePhoto } from "./takePhoto";
import { tapTwice } from "./tapTwice";

test("a question about a task appears by itself, and the customer answers it", async ({
  page,
  sandbox,
  shot,
  request,
}) => {
  const { taskId } = await sandbox.addTask({ customer: ANNA });
  await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/waiting`);
  const questions = page.getByTestId("cust-waiting-questions");
  // Clicked while the list is still empty, so that the question has to appear in a panel that is
  // already on the screen.
  await questions.getByRole("button", { name: "Вопросов по задаче нет" }).click();

  const post = (path: string, body: object) => askAs(request, sandbox, IGOR, path, body);
  await post(`/tasks/${taskId}/questions`, { text: "Есть ли в доме лифт?" });
  await expect(questions.getByText("Есть ли в доме лифт?")).toBeVisible();
  await expect(questions.getByLabel("Без ответа: 1")).toBeVisible();
  await questions.getByRole("button", { name: "Ответить" }).click();
  await page.getByTestId("task-question-answer-input").fill("Есть, грузовой");
  await shot("question-answer");
  // The same name is used twice: the first press opens the input, this one sends the answer.
  await questions.getByRole("button", { name: "Ответить" }).click();
  await expect(questions.getByText("Есть, грузовой")).toBeVisible();
  await expect(questions.getByLabel("С ответом: 1")).toBeVisible();
});

test("another hourly price is proposed once, and refused", async ({
  page,
  sandbox,
  shot,
  request,
}) => {
  // The stored price matches its parts: 75 000 × 2 = 150 000 kopecks. The form therefore opens
  // with the current price, and there is nothing to send yet.
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "accepted",
    fields: { pricePerformerKop: 150_000, hourlyRateKop: 75_000, estimatedHours: 2 },
  });
  await openAs(page, sandbox, IGOR, `quorvel://perf/tasks/${taskId}/accepted`);
  await page.getByTestId("price-offer-propose").click();
  const submit = page.getByTestId("price-offer-propose-submit");
  await expect(page.getByText("Это текущая цена — менять нечего")).toBeVisible();
  await expect(submit).toBeDisabled();
  await page.getByTestId("price-offer-rate-input").fill("900");
  // The rate already differs from the current one, so here it is the 13 hours that keep the button
  // disabled.
  await page.getByTestId("price-offer-hours-input").fill("13");
  await expect(submit).toBeDisabled();
  await page.getByTestId("price-offer-hours-input").fill("3");
  // 900 × 3 = 2 700 ₽ is what the customer sees later. The performer's net is 96% of it, 2 592 ₽.
  await expect(page.getByTestId("price-offer-net")).toContainText("≈ 2 592 ₽");
  await shot("price-hourly");
  await tapTwice(submit);
  const proposal = page.getByTestId("perf-accepted-price-propose");
  await expect(proposal).toContainText("900 ₽/ч × 3 ч");
  // Read after the proposal is on the screen, so the request is already recorded. A second tap
  // that got through would make two items.
  const proposals = await sandbox.requests({ method: "POST", path: "/tasks/:id/price-offer" });
  expect(proposals.items).toHaveLength(1);

  const post = (path: string, body: object) => askAs(request, sandbox, ANNA, path, body);
  await post(`/tasks/${taskId}/price-offer/response`, { accept: false });
  await expect(proposal).toContainText("Вы предложили 2 700 ₽ — заказчик не согласился");
  await shot("price-refused");
});

test.describe("evidence", () => {
  test.use({ expectedErrors: /Failed to load resource/ });

  test("a photo whose upload failed can be sent again, and removed", async ({ page, sandbox }) => {
    const { taskId } = await sandbox.addTask({
      customer: ANNA,
      performer: IGOR,
      status: "pending_review",
    });
    await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/dispute/open`);
    // Nothing lifts this rule before the retry, which has to succeed, so the 403 must hit the
    // first upload alone.
    await sandbox.intercept({ path: "/objects/*", method: "PUT", answer: { status: 403 } });
    await page.getByTestId("cust-dispute-photo-add").click();
    await takePhoto(page, () => page.getByRole("button", { name: "Камера" }).click());
    await expect(page.getByTestId("cust-dispute-photo-error")).toBeVisible();
    await page.getByTestId("cust-dispute-photo-retry").click();
    await expect(page.getByTestId("cust-dispute-photo-error")).toHaveCount(0);
    await expect(page.getByTestId("cust-dispute-photo-retry")).toHaveCount(0);
    const photo = page.getByRole("button", { name: "Удалить фото" });
    await photo.click();
    await page.getByRole("dialog").getByRole("button", { name: "Удалить фото" }).click();
    // The dialog's button has the same name, so zero matches means that both the photo and the
    // dialog are gone.
    await expect(photo).toHaveCount(0);
  });
});

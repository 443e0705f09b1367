/*
 * Takes a dispute over a finished task through its two ends: an offer that the customer accepts,
 * and a refusal that leaves the decision to a moderator. The customer acts in the browser, while
 * the performer answers through askAs, so the open page has to show the other side's step without
 * a reload. The sandbox sets up the task in review beforehand and later plays the moderator.
 */
import { askAs } from "./askAs";
import { ANNA, expect, IGOR, test } from "./fixtures";
import { openAs } from "./openAs";
import { takePhoto } from "./takePhoto";

test("a dispute is opened with a photo and settled by the performer's offer", async ({
  page,
  sandbox,
  request,
  shot,
}) => {
  // The price is in kopecks: 100 000 are 1 000 ₽, from which the refund below follows.
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "pending_review",
    fields: { title: "Покрасить забор", pricePerformerKop: 100_000 },
  });
  const description = "Забор покрашен только с одной стороны, а краска уже облезает.";
  await openAs(page, sandbox, ANNA);
  await page.getByText("Покрасить забор").click();
  await page.getByTestId("cust-review-dispute").click();
  const gate = page.getByTestId("cust-dispute-gate");
  await expect(gate).toHaveText("Выберите причину");
  await page.getByTestId("cust-dispute-reason-performed_partially").click();
  await page.getByTestId("cust-dispute-description").fill("Забор не докрашен.  ");
  // The text has 18 characters without its two trailing spaces, so 12 more make 30. Counting the
  // spaces would give 10.
  await expect(gate).toHaveText("Добавьте в описание ещё 12 символов");
  await expect(page.getByTestId("cust-dispute-submit")).toBeDisabled();
  await shot("dispute-open-short");
  await gate.click();
  await expect(page.getByTestId("cust-dispute-description")).toBeFocused();
  await page.getByTestId("cust-dispute-description").fill(description);
  await expect(gate).toBeHidden();

  // The draft is there again after a restart.
  await page.reload();
  await page.getByText("Покрасить забор").click();
  await page.getByTestId("cust-review-dispute").click();
  await expect(page.getByTestId("cust-dispute-description")).toHaveValue(description);
  // The taps that ask for a picture are handed over as a function, so that takePhoto can run them
  // itself.
  await takePhoto(page, async () => {
    await page.getByRole("button", { name: "Добавить фото" }).click();
    await page.getByRole("button", { name: "Из галереи" }).click();
  });
  await expect(page.getByRole("button", { name: "Удалить фото" })).toBeVisible();
  await shot("dispute-open");
  await page.getByTestId("cust-dispute-submit").click();
  await page.getByRole("dialog").getByRole("button", { name: "Открыть спор" }).click();
  const status = (name: string) => page.getByRole("heading", { name, exact: true });
  await expect(status("Ждём ответа исполнителя")).toBeVisible();
  await expect(page.getByRole("button", { name: "Открыть фото" })).toHaveCount(1);
  await shot("dispute-waiting");

  // The performer keeps 60 percent, so 40 go back. The 460 ₽ agree with 40 percent of 1 150, the
  // price with 15 percent on top.
  await askAs(request, sandbox, IGOR, `/tasks/${taskId}/dispute/respond`, {
    offeredShare: 60,
    response: "Вторая сторона выходит к соседям.",
    photos: [],
  });
  await expect(status("Исполнитель предложил решение")).toBeVisible();
  await expect(page.getByText("460 ₽", { exact: true })).toBeVisible();
  await shot("dispute-offer");
  await page.getByTestId("cust-dispute-offer-accept").click();
  await expect(page.getByText("вам вернётся 460 ₽")).toBeVisible();
  await page.getByRole("dialog").getByRole("button", { name: "Принять" }).click();
  await expect(status("Частичное решение (60%)")).toBeVisible();
  await expect(page.getByText("Возврат вам: 460 ₽")).toBeVisible();
  await shot("dispute-settled");

  // Going back leads neither to the form nor to the finished stage.
  await page.goBack();
  await expect(status("Ищу помощника")).toBeVisible();
});

test("a moderator decides what the sides can't agree on", async ({ page, sandbox, request }) => {
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "pending_review",
  });
  // The dispute is opened without the form, which the test above covers, and must exist before the
  // page goes to its address.
  await askAs(request, sandbox, ANNA, `/tasks/${taskId}/dispute`, {
    reason: "poor_quality",
    description: "Всё сделано совсем не так, как договаривались.",
    photos: [],
  });
  await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/dispute`);
  // The answer is sent when the customer's page is already open, so the offer has to arrive there
  // by itself.
  await askAs(request, sandbox, IGOR, `/tasks/${taskId}/dispute/respond`, { offeredShare: 33 });
  await page.getByTestId("cust-dispute-offer-decline").click();
  await page.getByRole("dialog").getByRole("button", { name: "Пусть решает поддержка" }).click();
  const status = (name: string) => page.getByRole("heading", { name, exact: true });
  await expect(status("Рассматривает модератор")).toBeVisible();
  // The decision is possible once the customer has declined, and its comment has to reach the
  // customer's screen.
  await sandbox.decideDispute({ taskId, resolution: "resolved_for_customer", comment: "Вернём" });
  await expect(status("Решено в вашу пользу")).toBeVisible();
  await expect(page.getByText("Вернём")).toBeVisible();
});

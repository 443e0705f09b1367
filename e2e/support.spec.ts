/*
 * Plays both sides of a support conversation: the page acts for the person, while `sandbox`
 * answers, moves tickets between statuses and records what was sent. Scenarios begin either on the
 * form for a new ticket or in a ticket put straight into the sandbox, and go on to ratings,
 * complaints, media and appeals. The last group loses answers on purpose and checks that a text
 * neither disappears nor arrives twice. Screens stay in the document after another one opens over
 * them, which is why many locators end in `last()`.
 */
import type { Control } from "../apps/sandbox/src/control";
import { ANNA, expect, IGOR, OLEG, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";
import { takePhoto } from "./takePhoto";

/**
 * Leaves out reads of the same path, so the result holds just what the page has posted, in order.
 */
const sent = async (sandbox: Control, path: string) =>
  (await sandbox.requests({ method: "POST", path })).items;

test("a ticket is opened, answered, solved, rated and opened again", async ({
  page,
  sandbox,
  shot,
}) => {
  await openAs(page, sandbox, ANNA, "quorvel://support");
  await expect(page.getByText("Нет активных обращений")).toBeVisible();
  await shot("support-empty");
  await page.getByTestId("support-list-new").click();
  const submit = page.getByTestId("support-create-submit");
  // Spaces and line breaks alone don't count as a text.
  await page.getByTestId("support-create-input").fill("  \n ");
  await expect(submit).toBeDisabled();
  await page.getByTestId("support-create-input").fill(" Не пришёл чек за вчера ");
  await shot("support-create");
  await submit.click();

  const list = page.getByTestId("support-chat-list");
  await expect(list.getByText("Не пришёл чек за вчера", { exact: true })).toBeVisible();
  // The page created this ticket, so its id has to be asked of the sandbox before support can act
  // on it.
  const { items } = await sandbox.tickets({ phone: ANNA });
  const ticketId = items[0]?.ticketId ?? "";
  await sandbox.moveTicket({ ticketId, status: "in_progress" });
  await sandbox.replyToTicket({ ticketId, text: "Проверяем. Чек придёт в течение часа." });
  // The answer must arrive in the open conversation by itself, as nothing reloads the page.
  // Waiting for it here also gives the check for a banner its meaning.
  await expect(list.getByText("Светлана")).toBeVisible();
  // No banner either: it would still show now. The answer is already in view.
  expect(await page.getByText("Ответ поддержки по обращению").count()).toBe(0);

  await sandbox.moveTicket({ ticketId, status: "resolved" });
  await expect(page.getByText("Оцените ответ поддержки")).toBeVisible();
  // No star is chosen yet, so this attempt fails. The form has to stay usable for the second one
  // with four stars.
  await page.getByTestId("support-csat-submit").click();
  await expect(page.getByText("Не удалось отправить оценку.")).toBeVisible();
  await page.getByTestId("support-csat-star-4").click();
  await shot("support-rating");
  await page.getByTestId("support-csat-submit").click();
  await expect(page.getByText("Обращение решено.")).toBeVisible();

  // Writing into a solved ticket opens it again, while a closed one, further down, takes no more
  // messages.
  await page.getByTestId("support-chat-input").fill("Чека всё ещё нет");
  await page.getByTestId("support-chat-send").click();
  await expect(list.getByText("Обращение возобновлено.")).toBeVisible();
  // Typed but not sent. Closing the ticket removes the field, and the text must turn up in the
  // form for a new ticket.
  await page.getByTestId("support-chat-input").fill("Проверьте ещё раз");
  await sandbox.moveTicket({ ticketId, status: "closed" });
  await expect(page.getByText("Создайте новое, если нужна помощь.")).toBeVisible();
  await expect(page.getByTestId("support-chat-input")).toHaveCount(0);
  await shot("support-closed");
  await page.getByRole("button", { name: "Новое обращение" }).last().click();
  await expect(page.getByTestId("support-create-input")).toHaveValue("Проверьте ещё раз");

  // One step back is enough: each of these screens has replaced the last one.
  await page.getByRole("button", { name: "Назад" }).click();
  await page.getByTestId("support-list-tab-history").click();
  // The first ticket made in a scenario gets the number 1001.
  await expect(page.getByTestId("support-ticket-1001")).toContainText("Закрыто");
  await shot("support-history");
});

test("a photo and a voice note reach support, and theirs can be opened", async ({
  page,
  sandbox,
  shot,
}) => {
  const { ticketId } = await sandbox.addTicket({ phone: ANNA, text: "Разбили вазу" });
  await openAs(page, sandbox, ANNA, `quorvel://support/tickets/${ticketId}`);
  await page.getByTestId("support-chat-photo").click();
  await takePhoto(page, () => page.getByRole("button", { name: "Сделать фото" }).click());
  await page.getByTestId("support-chat-photo-thumb").click();
  await page.getByTestId("support-chat-lightbox-close").click();

  // The button records for as long as it is held, so the press and the release are separate steps
  // here and not one click.
  await page.getByTestId("support-chat-mic").hover();
  await page.mouse.down();
  // Waits for a timer between 0:02 and 0:09. The note needs some length, or playback could end
  // before "Пауза" is seen below.
  await expect(page.getByText(/^0:0[2-9]$/)).toBeVisible();
  await shot("support-recording");
  await page.mouse.up();
  const play = page.getByTestId("support-chat-voice-toggle");
  await expect(play).toHaveAccessibleName("Воспроизвести");
  await shot("support-media");
  await play.click();
  await expect(play).toHaveAccessibleName("Пауза");
  // Nobody presses the button again: it returns to "Воспроизвести" by itself when the note ends.
  await expect(play).toHaveAccessibleName("Воспроизвести");
});

test("a complaint names its task, and takes further reasons", async ({ page, sandbox, shot }) => {
  const fields = { title: "Перевезти диван на дачу" };
  const { taskId } = await sandbox.addTask({ customer: ANNA, performer: IGOR, fields });
  const about = `source=performer_complaint&contextLabelKey=context_performer_complaint`;
  await openAs(page, sandbox, ANNA, `quorvel://support/new?${about}&relatedTaskId=${taskId}`);
  await expect(page.getByText("Жалоба на исполнителя по этой задаче")).toBeVisible();
  await page.getByTestId("support-create-input").fill("Пришёл другой человек");
  const submit = page.getByTestId("support-create-submit");
  // The text is already there, but a complaint also needs a reason before it can be sent.
  await expect(submit).toBeDisabled();
  await page.getByTestId("complaint-reason-wrong_person").click();
  await shot("support-complaint");
  await submit.click();

  await page.getByTestId("support-chat-add-reason").click();
  // A reason given with the complaint isn't offered a second time.
  await expect(page.getByTestId("complaint-add-reason-wrong_person")).toHaveCount(0);
  await shot("support-reasons");
  await page.getByTestId("complaint-add-reason-intoxicated").click();
  // Compares the whole line, so the first reason has to stay in front and the added one has to
  // follow it.
  await expect(page.getByTestId("support-chat-complaint-reasons")).toHaveText(
    "Жалоба: Пришёл не тот человек · Исполнитель пьян / под чем-то",
  );
  await expect(page.getByText("Добавлена причина жалобы: Исполнитель пьян")).toBeVisible();
  await shot("support-complaint-chat");
  await expect(page.getByTestId("support-chat-related-task")).toContainText(fields.title);
});

// The same task is seen from both sides: ANNA opens it as its customer, IGOR as its performer. The
// `as const` keeps each pair a tuple, so phone and path hold their own types.
for (const [phone, path] of [
  [ANNA, "tasks"],
  [IGOR, "perf/tasks"],
] as const) {
  test(`a task leads to a ticket about it, and the ticket to the task (${path})`, async ({
    page,
    sandbox,
  }) => {
    const fields = { title: "Собрать шкаф" };
    const task = { customer: ANNA, performer: IGOR, status: "accepted", fields } as const;
    const { taskId } = await sandbox.addTask(task);
    await openAs(page, sandbox, phone, `quorvel://${path}/${taskId}/accepted`);
    const support = page.getByTestId("task-support-btn");
    // The button's text tells whether a ticket about this task exists. It changes once one has
    // been created, and then the button leads to that ticket and not to an empty form.
    await expect(support).toHaveText("Связаться с поддержкой");
    await support.click();
    await expect(page.getByText("Обращение по задаче")).toBeVisible();
    await page.getByTestId("support-create-input").fill("Сломался лифт");
    await page.getByTestId("support-create-submit").click();
    await expect(page.getByTestId("support-chat-related-task")).toContainText(fields.title);

    await page.getByRole("button", { name: "Назад" }).last().click();
    await expect(support).toHaveText("Обращение в поддержку");
    await support.click();
    await expect(page.getByTestId("support-chat-list")).toContainText("Сломался лифт");
    await page.getByTestId("support-chat-related-task").click();
    // The task opened from the ticket lies over the one where the scenario began, so the document
    // holds two such buttons.
    await expect(support).toHaveCount(2);
  });
}

test("a ticket names its subject, whatever else a link says", async ({ page, sandbox }) => {
  const id = "7b0c2a52-0a3e-4c5e-9a63-000000000001";
  // Each pair is a link's parameters and the banner they should give, with null where no banner is
  // looked for. The names in the last pair exist on every plain object: looking up `__proto__` or
  // `constructor` in one finds something inherited, where an unknown key should find nothing.
  const places = [
    [`contextLabelKey=context_payout&relatedPayoutId=${id}`, "Обращение по выплате"],
    ["source=selfie_appeal&contextLabelKey=context_selfie_appeal", "Обжалование результата"],
    ["source=constructor&contextLabelKey=__proto__", null],
  ] as const;
  await openAs(page, sandbox, ANNA);
  for (const [link, banner] of places) {
    await page.goto(`/#quorvel://support/new?${link}`);
    if (banner) await expect(page.getByText(banner)).toBeVisible();
    await page.getByTestId("support-create-input").fill("Вопрос");
    await page.getByTestId("support-create-submit").click();
    await expect(page.getByTestId("support-chat-list").last()).toBeVisible();
  }
  const bodies = (await sent(sandbox, "/support/tickets")).map(({ body }) => body);
  const text = { firstMessageKind: "text", text: "Вопрос" };
  // The payout link names no source and the last one names an unknown source, so both are sent as
  // "standard". The comparison also fails on extra fields, so the label key must not be sent
  // along.
  expect(bodies).toEqual([
    { ...text, source: "standard", relatedPayoutId: id },
    { ...text, source: "selfie_appeal" },
    { ...text, source: "standard" },
  ]);
});

test("an answer is announced wherever support is reached, until it is read", async ({
  page,
  sandbox,
  shot,
}) => {
  const { ticketId } = await sandbox.addTicket({ phone: ANNA, text: "Где мой чек?" });
  // A long address without a space has no easy place to break, which puts the narrow and the
  // enlarged layouts to the test.
  const link = "https://quorvel.example/чеки/2026/12/23/очень-длинный-адрес-без-единого-пробела";
  await sandbox.replyToTicket({ ticketId, text: `Ваш чек готов и лежит здесь: ${link}` });
  await openAs(page, sandbox, ANNA, "quorvel://settings");
  const badge = page.getByTestId("support-help-badge");
  await expect(badge).toHaveText("1");
  await page.getByTestId("set-home-support").click();
  const mark = page.getByText("Ответ от поддержки");
  await expect(mark).toBeVisible();
  await shot("support-unread");
  // Opening the ticket is what marks the answer as read. The mark in the list and the badge in the
  // settings must both be gone on the way back.
  await page.getByTestId("support-ticket-1001").click();
  await expect(page.getByTestId("support-chat-list").getByText(link)).toBeVisible();
  await page.setViewportSize({ width: 320, height: 640 });
  await shot("support-narrow");
  // Restores the wider window, so that the enlarged screens below aren't narrow as well.
  await page.setViewportSize({ width: 390, height: 844 });

  await page.goBack();
  await expect(mark).toHaveCount(0);
  await enlargeType(page);
  await shot("support-large-list");
  await page.goBack();
  await expect(badge).toHaveCount(0);
  await page.goto(`/#quorvel://support/tickets/${ticketId}`);
  await expect(page.getByTestId("support-chat-list").getByText(link)).toBeVisible();
  await enlargeType(page);
  await shot("support-large-chat");
});

test("a blocked person appeals", async ({ page, sandbox, shot }) => {
  // No link is given: a blocked person finds the way to appeal on the screen where they arrive.
  await openAs(page, sandbox, OLEG);
  await page.getByTestId("blocked-appeal").click();
  await expect(page.getByText("Апелляция блокировки аккаунта")).toBeVisible();
  await page.getByTestId("support-create-input").fill("Это ошибка");
  await page.getByTestId("support-create-submit").click();
  await expect(page.getByTestId("support-chat-appeal-banner")).toBeVisible();
  await shot("support-appeal");
});

test.describe("on a poor line", () => {
  // Applies inside this group alone. In the scenarios above, an error in the console still fails
  // the test.
  test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

  test("nothing that was typed is lost or arrives twice", async ({ page, sandbox, shot }) => {
    const { ticketId } = await sandbox.addTicket({ phone: ANNA, text: "Где чек?" });
    await openAs(page, sandbox, ANNA, `quorvel://support/tickets/${ticketId}`);
    const path = `/support/tickets/${ticketId}/messages`;
    const input = page.getByTestId("support-chat-input");
    const send = page.getByTestId("support-chat-send");
    const list = page.getByTestId("support-chat-list");

    // The user goes on typing while the first text is being sent.
    await sandbox.intercept({ method: "POST", path, held: true });
    await input.fill("Привет");
    await send.click();
    await input.pressSequentially(", когда ответите?");
    await sandbox.letGo();
    await expect(list.getByText("Привет", { exact: true })).toBeVisible();
    // Of "Привет, когда ответите?" just the part already sent may be removed. Emptying the whole
    // field on success would lose the rest.
    await expect(input).toHaveValue(", когда ответите?");
    // A field without a box counts as 0 high, which fails the comparisons below.
    const heightOf = async (text: string) => {
      await input.fill(text);
      return (await input.boundingBox())?.height ?? 0;
    };
    const one = await heightOf("1");
    const three = await heightOf("1\n2\n3");
    // Measured after three lines and not before, so the field has to shrink as well as grow.
    const two = await heightOf("1\n2");
    expect(one).toBe(44);
    // Only compares, because a line's height depends on the machine's fonts.
    expect(two).toBeGreaterThan(one);
    expect(three).toBeGreaterThan(two);

    // The text arrives, but the answer is lost: first once, then on every try.
    await sandbox.intercept({ method: "POST", path, drop: "after" });
    await input.fill("Ау");
    await send.click();
    // One lost answer goes unnoticed by the person: the field empties without another click, and
    // the text appears once.
    await expect(input).toHaveValue("");
    await expect(list.getByText("Ау")).toHaveCount(1);
    // Two losses use up the application's own repeat as well, so this time the failure is shown
    // and the text stays in the field.
    await sandbox.intercept({ method: "POST", path, drop: "after", times: 2 });
    await input.fill("Жду до вечера");
    await send.click();
    await expect(page.getByText("Не удалось отправить. Попробуйте ещё раз.")).toBeVisible();
    await shot("support-failed");
    // The text survives a restart, and is sent under the same key, so it arrives only once.
    await page.reload();
    await page.goto(`/#quorvel://support/tickets/${ticketId}`);
    await expect(input).toHaveValue("Жду до вечера");
    await send.click();
    await expect(input).toHaveValue("");
    await expect(list.getByText("Жду до вечера")).toHaveCount(1);

    // Here the server does answer, but with an error. The photo must still end up in the
    // conversation exactly once.
    const trouble = { method: "POST", path, answer: { status: 503 }, isDone: true };
    await sandbox.intercept(trouble);
    await page.getByTestId("support-chat-photo").click();
    await takePhoto(page, () => page.getByRole("button", { name: "Сделать фото" }).click());
    await expect(page.getByTestId("support-chat-photo-thumb")).toHaveCount(1);

    // A failed refresh leaves the conversation on the screen.
    await sandbox.goDown();
    // Leaves time for a refresh to fail. Checked at once, the text would be there in any case.
    await page.waitForTimeout(1000);
    await expect(list.getByText("Жду до вечера")).toBeVisible();
    await sandbox.comeBack();
  });

  test("a new ticket arrives once, and with what was added after a lost answer", async ({
    page,
    sandbox,
  }) => {
    // Two losses cover one submit together with its automatic repeat. The next submit by hand gets
    // through.
    const lost = { method: "POST", path: "/support/tickets", drop: "after", times: 2 } as const;
    const input = page.getByTestId("support-create-input");
    const submit = page.getByTestId("support-create-submit");
    const list = page.getByTestId("support-chat-list");

    await sandbox.intercept(lost);
    await openAs(page, sandbox, ANNA, "quorvel://support/new");
    await input.fill("Где чек?");
    await submit.click();
    await expect(page.getByText(/^Нет связи/)).toBeVisible();
    await submit.click();
    await expect(list).toContainText("Где чек?");
    // The lost attempts did reach the server, so the submit by hand must be recognised as a repeat
    // and not open a second ticket.
    expect((await sandbox.tickets({ phone: ANNA })).items).toHaveLength(1);

    // The first interception is used up by now, so the second half needs a new one.
    await sandbox.intercept(lost);
    await page.goto("/#quorvel://support/new");
    await input.fill("Разбили вазу");
    await submit.click();
    await expect(page.getByText(/^Нет связи/)).toBeVisible();
    // The server has already received the shorter text. If the next submit passed for a plain
    // repeat of it, " и зеркало" would be lost.
    await input.fill("Разбили вазу и зеркало");
    await submit.click();
    // The conversation from the first half is still in the document, so the new one is the last.
    await expect(list.last()).toContainText("Разбили вазу и зеркало");
  });
});

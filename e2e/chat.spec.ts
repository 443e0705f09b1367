/*
 * Plays the chat between a customer and a performer, with one or both of them in a browser and the
 * sandbox sending the rest. Small helpers write, attach and record as a user would, and locators
 * for messages, photos, notes and delivery marks tell how far each item got. Most checks are
 * counts, so a message that is lost or shown twice changes the number. Each test makes its own
 * task and so starts with its own chat. To create trouble, the tests hold or refuse requests, take
 * the sandbox down, or steer the page's clock.
 */
import type { Page, Request } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";
import { ANNA, expect, IGOR, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";
import { qrPicture } from "./qrPicture";

const task = { customer: ANNA, performer: IGOR, status: "accepted" } as const;

/**
 * Returns once the field for text is there, so a caller can write at once. It doesn't wait for the
 * messages, which may still be loading or may fail to load.
 */
async function openChat(page: Page, sandbox: Control, phone: string, taskId: string) {
  await openAs(page, sandbox, phone, `quorvel://chat/task/${taskId}`);
  await expect(page.getByTestId("chat-task-input")).toBeVisible();
}

async function write(page: Page, text: string) {
  await page.getByTestId("chat-task-input").fill(text);
  await page.getByTestId("chat-task-send").click();
}

async function attach(page: Page) {
  // The wait begins before the clicks and is awaited after them. If it began later, the file
  // chooser could open unnoticed and the test would hang.
  const asked = page.waitForEvent("filechooser");
  await page.getByTestId("chat-task-photo").click();
  await page.getByRole("button", { name: "Выбрать из галереи" }).click();
  const buffer = qrPicture("a photo");
  await (await asked).setFiles([{ name: "photo.png", mimeType: "image/png", buffer }]);
}

/** Presses the microphone's button, once the last note is sent. */
async function holdMicrophone(page: Page) {
  await expect(page.getByTestId("chat-task-mic")).toBeEnabled();
  // The pointer has to be over the button before it is pressed. The button stays down when this
  // returns, so the caller must release the mouse.
  await page.getByTestId("chat-task-mic").hover();
  await page.mouse.down();
}

/** Records a voice note, and may slide the finger away to discard it. */
async function record(page: Page, ms: number, slideBy = 0) {
  await holdMicrophone(page);
  await expect(page.getByText("Запись… отпустите для отправки")).toBeVisible();
  // This is the test's own time and not the page's, so it passes even while the page's clock is
  // paused.
  await page.waitForTimeout(ms);
  if (slideBy) {
    // The distance counts from the button's left edge: 150 puts the pointer 150 pixels to the left
    // of it. Waiting for "Отмена" makes sure that the application has noticed the slide before the
    // finger is lifted.
    const box = await page.getByTestId("chat-task-mic").boundingBox();
    await page.mouse.move((box?.x ?? 0) - slideBy, box?.y ?? 0, { steps: 4 });
    await expect(page.getByText("Отмена")).toBeVisible();
  }
  await page.mouse.up();
}

/**
 * Holds the button, then slides away and lifts the finger before the application has drawn the
 * move.
 */
const flick = (page: Page) =>
  page.getByTestId("chat-task-mic").evaluate(async (button) => {
    // The position is measured once, and each event is placed 9 pixels inside the corner, less the
    // slide. The events are made within the page, since separate mouse commands from the test
    // would leave time to draw between them.
    const { x, y } = button.getBoundingClientRect();
    const touch = (type: string, by: number) => {
      const at = { bubbles: true, cancelable: true, button: 0, buttons: 1 };
      const place = { clientX: x + 9 - by, clientY: y + 9 };
      button.dispatchEvent(new MouseEvent(type, { ...at, ...place }));
    };
    touch("mousedown", 0);
    // A note of 1.2 seconds is long enough to be sent in the other tests, so it must be the slide
    // that discards this one and not its length.
    await new Promise((resolve) => setTimeout(resolve, 1_200));
    // The move and the release follow each other without a pause, so the browser can't draw in
    // between. The application has to decide by the position and not by what it last showed.
    touch("mousemove", 150);
    touch("mouseup", 150);
  });

const messages = (page: Page) => page.getByTestId("chat-task-message");
const photos = (page: Page) => page.getByTestId("chat-task-photo-thumb");
const notes = (page: Page) => page.getByTestId("chat-task-voice-toggle");
const marks = (page: Page, name: string) => page.getByRole("img", { name, exact: true });

/** The texts from the oldest to the newest. The list is inverted, so the page has them reversed. */
const texts = async (page: Page) =>
  (await messages(page).allInnerTexts()).map((text) => text.split("\n")[0]).reverse();

test("two people talk by text, photo and voice", async ({
  page,
  otherPage: igor,
  sandbox,
  shot,
}) => {
  const { taskId } = await sandbox.addTask(task);
  await openChat(page, sandbox, ANNA, taskId);
  await openChat(igor, sandbox, IGOR, taskId);

  await igor.getByTestId("chat-task-input").fill("Код подъезда не пода");
  await write(page, "Я у подъезда, какой код?");
  await expect(igor.getByText("Я у подъезда, какой код?")).toBeVisible();
  // A new message doesn't change what the other person is typing.
  await expect(igor.getByTestId("chat-task-input")).toHaveValue("Код подъезда не пода");
  // Igor has the chat open, so Anna's first message counts as read without any action of his.
  await expect(marks(page, "Прочитано")).toHaveCount(1);
  await write(igor, "48К1234");
  await expect(page.getByText("48К1234")).toBeVisible();

  await attach(page);
  await expect(photos(igor)).toBeVisible();
  await attach(igor);
  await expect(photos(page)).toHaveCount(2);

  await record(page, 1_500);
  await expect(notes(igor)).toBeVisible();
  await record(igor, 1_200);
  await expect(notes(page)).toHaveCount(2);
  // Anna's text, photo and voice note. The list also has three messages from Igor, which must not
  // carry her marks.
  await expect(marks(page, "Прочитано")).toHaveCount(3);
  await sandbox.sendSystemMessage({ taskId, systemEventCode: "performer_arrived" });
  await expect(page.getByText("Исполнитель на месте.")).toBeVisible();
  await shot("chat");
});

test("a screen reader tells who wrote what, in order, and reads out new messages", {
  tag: "@browser",
}, async ({ page, sandbox }) => {
  const { taskId } = await sandbox.addTask(task);
  const say = (phone: string, body: string) => sandbox.sendMessage({ taskId, phone, body });
  await say(IGOR, "Какой подъезд?");
  await say(ANNA, "Второй");
  await openChat(page, sandbox, ANNA, taskId);
  await expect(page.getByText("Второй", { exact: true })).toBeVisible();

  // This session speaks Chromium's own protocol, so the test needs such a browser.
  const devtools = await page.context().newCDPSession(page);
  /** The messages' names and texts as the browser gives them to a screen reader. */
  const readOut = async () => {
    // The tree comes as a flat list in which nodes name their children by id. The map lets the
    // walk below go from parent to child, and so gives the names in reading order.
    const { nodes } = await devtools.send("Accessibility.getFullAXTree");
    const known = new Map(nodes.map((node) => [node.nodeId, node]));
    const walk = (id: string): string[] => {
      const node = known.get(id);
      const isSaid = ["group", "StaticText"].includes(node?.role?.value);
      // An ignored node adds no words of its own, but its children are still visited, because they
      // can be visible to a screen reader.
      const own = isSaid && !node?.ignored ? [`${node?.name?.value}`] : [];
      return [...own, ...(node?.childIds ?? []).flatMap(walk)];
    };
    return walk(nodes[0]?.nodeId ?? "").filter((words) => /^(Игорь|Вы|Какой|Второй)/.test(words));
  };
  // Only the last four count, so a name that stands earlier on the page, such as in a heading,
  // does no harm.
  expect((await readOut()).slice(-4)).toEqual([
    expect.stringMatching(/^Игорь/),
    "Какой подъезд?",
    "Вы",
    "Второй",
  ]);

  await say(IGOR, "Подхожу");
  // A new message is announced in one piece, with its writer before the text. The poll is there
  // because the message takes a moment to arrive.
  await expect.poll(readOut).toContainEqual(expect.stringMatching(/^Игорь.*: Подхожу$/));
});

test("a new chat shows all of its first messages", async ({ page, sandbox }) => {
  const { taskId } = await sandbox.addTask(task);
  await openChat(page, sandbox, ANNA, taskId);
  const said = Array.from({ length: 16 }, (_, n) => `№ ${n + 1}`);
  for (const body of said) {
    // Each message is seen before the next is sent, so the chat grows one by one from empty. The
    // comparison at the end then finds any that went missing or changed places.
    await sandbox.sendMessage({ taskId, phone: IGOR, body });
    await expect(page.getByText(body, { exact: true })).toBeVisible();
  }
  expect(await texts(page)).toEqual(said);
});

test("a sent message stays when a refresh doesn't have it yet", async ({ page, sandbox }) => {
  const { taskId } = await sandbox.addTask(task);
  await openChat(page, sandbox, ANNA, taskId);
  const path = `/tasks/${taskId}/messages`;
  // Igor's message makes the application read the chat again, and that reading is held while Anna
  // writes. The late answer must not wipe out her message.
  await sandbox.intercept({ method: "GET", path, held: true });
  const isRefresh = (each: Request) => each.method() === "GET" && each.url().includes(path);
  const refresh = page.waitForRequest(isRefresh);
  await sandbox.sendMessage({ taskId, phone: IGOR, body: "Жду" });
  // The refresh must be on its way before "Иду" is written. Its response is kept as a promise,
  // because waiting for it here would block the test: it is let go only further down.
  const answer = (await refresh).response();
  await write(page, "Иду");
  await expect(marks(page, "Отправлено")).toHaveCount(1);
  await sandbox.letGo();
  await answer;
  // Gives the page time to draw the late answer. Without the pause the check could pass on the
  // list as it was before.
  await page.waitForTimeout(300);
  expect(await texts(page)).toEqual(["Жду", "Иду"]);
});

test.describe("when something fails", () => {
  test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

  test("what is sent without a network arrives once, in its order, after a restart", async ({
    page,
    sandbox,
    context,
    shot,
  }) => {
    const { taskId } = await sandbox.addTask(task);
    await openChat(page, sandbox, ANNA, taskId);
    await write(page, "Первое");
    // This one must be sent before the sandbox goes down. It is the fifth message in the count
    // after the restart.
    await expect(marks(page, "Отправлено")).toHaveCount(1);

    await sandbox.goDown();
    await write(page, "Второе");
    await attach(page);
    // Each item is seen waiting before the next is made, so their order is certain when they are
    // compared later.
    await expect(photos(page)).toHaveCount(1);
    await record(page, 1_200);
    await expect(notes(page)).toHaveCount(1);
    await write(page, "Последнее");
    await expect(marks(page, "Ждёт отправки")).toHaveCount(4);
    await shot("chat-offline");

    // A new page in the same context keeps the browser's storage but nothing from the old page's
    // memory. What was waiting can therefore arrive only if the application had stored it.
    const killed = page.url();
    await page.close();
    const again = await context.newPage();
    await again.goto(killed);
    await sandbox.comeBack();
    await again.goto(`/#quorvel://chat/task/${taskId}`);
    // One message from before the break and four from during it. A message sent twice would make
    // six. The long limit leaves time for the application to connect and try again.
    await expect(marks(again, "Отправлено")).toHaveCount(5, { timeout: 60_000 });
    const { messages: received } = await sandbox.task({ taskId });
    // The order is taken from the sending times, not from the order in which the sandbox happens
    // to list the messages.
    const sorted = received.toSorted((a, b) => a.sentAt.localeCompare(b.sentAt));
    expect(
      sorted.map((each) => (each.messageType === "text" ? each.body : each.messageType)),
    ).toEqual(["Первое", "Второе", "photo", "voice", "Последнее"]);
    // Keeps the rows whose first line has small Russian letters. The photo and the voice note drop
    // out, and the three texts must still be in order.
    expect((await texts(again)).filter((text) => /[а-я]/.test(text ?? ""))).toEqual([
      "Первое",
      "Второе",
      "Последнее",
    ]);
  });

  test("a chat that can't be read doesn't look empty", async ({ page, sandbox }) => {
    const { taskId } = await sandbox.addTask(task);
    await sandbox.sendMessage({ taskId, phone: IGOR, body: "Жду" });
    const path = `/tasks/${taskId}/messages`;
    // The reading fails so many times that attempts by the application itself don't use up the
    // failures. The trouble ends when the interceptions are cleared.
    await sandbox.intercept({ method: "GET", path, answer: { status: 500 }, times: 100 });
    await openChat(page, sandbox, ANNA, taskId);
    const retry = page.getByRole("button", { name: "Повторить" });
    await expect(retry).toBeVisible();
    // Nor does the chat look complete with nothing but the message that is being sent.
    await sandbox.intercept({ method: "POST", path, held: true });
    await write(page, "Иду");
    await expect(messages(page)).toHaveCount(1);
    await expect(page.getByTestId("not-refreshed")).toBeVisible();
    // Pressed while the trouble lasts: once it is over, the application may read again by itself.
    await retry.click();
    await sandbox.clearIntercepts();
    // "Жду" from the server, and "Иду", whose request is still held.
    await expect(messages(page)).toHaveCount(2);
    await sandbox.letGo();
    await expect(marks(page, "Отправлено")).toHaveCount(1);
  });

  test("a refused text comes back to the field, and is still there later", async ({
    page,
    sandbox,
  }) => {
    const { taskId } = await sandbox.addTask(task);
    await openChat(page, sandbox, ANNA, taskId);
    // The task is cancelled while the chat is open, so the page still offers the field and the
    // refusal comes only as the answer to the text.
    await sandbox.moveTask({ taskId, status: "cancelled_by_customer" });
    await write(page, "Вы где?");
    await expect(page.getByText("Чат по этой задаче закрыт")).toBeVisible();
    const input = page.getByTestId("chat-task-input");
    await expect(input).toHaveValue("Вы где?");
    // The text is back in the field, so its bubble must go. Otherwise it would look both sent and
    // unsent.
    await expect(messages(page)).toHaveCount(0);

    // The text also stays when the user leaves the chat and comes back.
    await page.getByRole("button", { name: "Назад" }).last().click();
    await expect(input).toHaveCount(0);
    await page.goto(`/#quorvel://chat/task/${taskId}`);
    await expect(input).toHaveValue("Вы где?");
  });

  test("a refused text is also reported after leaving the chat", async ({ page, sandbox }) => {
    const { taskId } = await sandbox.addTask(task);
    await openChat(page, sandbox, ANNA, taskId);
    await sandbox.moveTask({ taskId, status: "cancelled_by_customer" });
    const path = `/tasks/${taskId}/messages`;
    await sandbox.intercept({ method: "POST", path, held: true });
    await write(page, "Вы где?");
    // The text must be on its way before the user leaves. Its answer is held until the chat is
    // closed, so the refusal has to be reported on another screen.
    await expect(marks(page, "Ждёт отправки")).toHaveCount(1);
    await page.getByRole("button", { name: "Назад" }).last().click();
    await expect(page.getByTestId("chat-task-input")).toHaveCount(0);
    await sandbox.letGo();
    await expect(page.getByText("Чат по этой задаче закрыт")).toBeVisible();
  });
});

test("a recording can be dropped, ends after 30 seconds, and one note plays at a time", async ({
  page,
  sandbox,
  shot,
}) => {
  const { taskId } = await sandbox.addTask(task);
  // The clock is replaced before the application loads, so the timers it sets from the start
  // follow the test's clock.
  await page.clock.install();
  await openChat(page, sandbox, ANNA, taskId);
  await record(page, 1_200, 150);
  await flick(page);
  // The clock stands still, so this note is too short however slow the machine is.
  await page.clock.pauseAt(Date.now() + 60_000);
  await record(page, 0);
  await page.clock.resume();
  await record(page, 1_500);
  // Of four recordings only the last is sent: the first two were slid away and the third was too
  // short.
  await expect(notes(page)).toHaveCount(1);

  await holdMicrophone(page);
  await expect(page.getByText(/^0:0[3-9]$/)).toBeVisible();
  await shot("chat-recording");
  // From 0:03 this jump leads to about 0:13, and the next one past 0:30. The recording then ends
  // by itself while the button is still down, and releasing it must not send another note.
  await page.clock.fastForward(10_000);
  await expect(page.getByText(/^0:[12]\d$/)).toBeVisible();
  await page.clock.fastForward(20_000);
  await page.mouse.up();
  await expect(notes(page)).toHaveCount(2);
  await expect(page.getByText("0:30", { exact: true })).toBeVisible();
  // Each sent note replaces its waiting copy, and doesn't show twice.
  await expect(marks(page, "Ждёт отправки")).toHaveCount(0);
  await expect(notes(page)).toHaveCount(2);

  // The newest message comes first in the inverted list, so the first note is the one of 30
  // seconds and the last is the short one.
  const [newer, older] = [notes(page).first(), notes(page).last()];
  await newer.click();
  await expect(newer).toHaveAccessibleName("Пауза");
  await newer.click();
  await expect(newer).toHaveAccessibleName("Воспроизвести");
  await newer.click();
  await older.click();
  await expect(newer).toHaveAccessibleName("Воспроизвести");
  await expect(older).toHaveAccessibleName("Пауза");
  // Nobody presses the button here: the short note plays to its end, and the button has to change
  // back by itself.
  await expect(older).toHaveAccessibleName("Воспроизвести");
});

test("a chat of 2,000 messages opens at its end and goes back to its beginning", {
  tag: "@browser",
}, async ({ page, sandbox, shot }) => {
  const { taskId } = await sandbox.addTask(task);
  await sandbox.fillChat({ taskId, count: 2_000 });
  await openChat(page, sandbox, ANNA, taskId);
  await expect(page.getByText(/^Сообщение 2000\./)).toBeVisible();
  await shot("chat-long");
  // Scrolls up again and again until the message is reached. The short limit of 100 ms ends a
  // round quickly, so that the next turn of the wheel follows soon.
  await expect(async () => {
    await page.getByTestId("chat-task-list").hover();
    await page.mouse.wheel(0, -3_000);
    await expect(page.getByText(/^Сообщение 1900\./)).toBeVisible({ timeout: 100 });
  }).toPass();
  await write(page, "Пишу из середины");
  // The user was about a hundred messages above the end, so sending has to bring the list back
  // down to the new message.
  await expect(page.getByText("Пишу из середины")).toBeInViewport();
});

test("long words and large type have room", async ({ page, sandbox, shot }) => {
  const { taskId } = await sandbox.addTask(task);
  await sandbox.fillChat({ taskId, count: 11 });
  await sandbox.sendMessage({ taskId, phone: IGOR, body: "Еду" });
  // The repeated word makes 102 letters without a space, so the line can't break between words and
  // must be broken inside one.
  const body = `https://quorvel.example/${"оченьдлинноеслово".repeat(6)} и ещё немного`;
  await sandbox.sendMessage({ taskId, phone: IGOR, body });
  await sandbox.sendMessage({ taskId, phone: ANNA, body: "👍🏽" });
  await openChat(page, sandbox, ANNA, taskId);
  await expect(page.getByText("👍🏽")).toBeVisible();
  // A phone's own layout could stretch the bubble of a short word.
  const word = await page.getByText("Еду", { exact: true }).boundingBox();
  expect(word?.width).toBeLessThan(60);
  await page
    .getByTestId("chat-task-input")
    .fill("Одна строка\nВторая\nТретья, подлиннее остальных");
  await shot("chat-words");
  await enlargeType(page);
  await shot("chat-large-type");
  const send = await page.getByTestId("chat-task-send").boundingBox();
  // The button's right edge has to stay within 390 pixels, so large type and three lines of text
  // don't push it off the screen.
  expect((send?.x ?? 0) + (send?.width ?? 0)).toBeLessThanOrEqual(390);
});

test("the other person's profile opens from the chat", async ({ page, sandbox, shot }) => {
  const { taskId } = await sandbox.addTask(task);
  // A second task between the same two people, already paid out, so that the profile has finished
  // work to count and the total isn't zero.
  await sandbox.addTask({ ...task, status: "paid_out" });
  await openChat(page, sandbox, ANNA, taskId);
  await page.getByTestId("chat-context-banner-open").click();
  await expect(page.getByText("На платформе с")).toBeVisible();
  await expect(page.getByText(/^Всего: [1-9]/)).toBeVisible();
  await shot("counterparty");
  await page.getByTestId("counterparty-back").click();
  await expect(page.getByTestId("chat-task-input")).toBeVisible();
});

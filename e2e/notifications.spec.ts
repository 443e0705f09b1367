import { ANNA, expect, IGOR, test } from "./fixtures";
import { openAs } from "./openAs";

const chatOf = (taskId: string, body: string) => ({
  phone: ANNA,
  eventCode: "chat_message",
  category: "chat" as const,
  title: "Игорь написал в чат",
  body,
  context: { taskId },
});

test("what happened stands in groups, and is read by opening it", async ({
  page,
  sandbox,
  shot,
}) => {
  const { taskId } = await sandbox.addTask({ customer: ANNA, performer: IGOR });
  const { taskId: other } = await sandbox.addTask({ customer: ANNA, performer: IGOR });
  await sandbox.sendEvent({
    phone: ANNA,
    eventCode: "task_performer_arrived",
    title: "Исполнитель на месте",
    body: "Игорь приехал и ждёт вас у подъезда. Встретьте его или напишите в чат, как пройти: домофон, этаж, номер квартиры.",
    context: { taskId },
  });
  await sandbox.sendEvent(chatOf(other, "Игорь: Завтра буду"));
  for (const text of ["Выезжаю", "Я у подъезда", "Какой код?"]) {
    await sandbox.sendEvent(chatOf(taskId, `Игорь: ${text}`));
  }
  await openAs(page, sandbox, ANNA, "quorvel://notifications");
  await expect(page.getByText("3 сообщения")).toBeVisible();
  await expect(page.getByText("Игорь: Какой код?")).toBeVisible();
  await expect(page.getByTestId("notification-unread")).toHaveCount(3);
  await shot("notifications");
});

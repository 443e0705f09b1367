import { ANNA, expect, IGOR, test } from "./fixtures";
import { openAs } from "./openAs";

/** What was loaded stays on the screen when reading it again fails. */
test.use({ expectedErrors: /Failed to load resource/ });

const accepted = {
  customer: ANNA,
  performer: IGOR,
  status: "accepted",
  fields: { title: "Собрать шкаф" },
} as const;

const places = [
  {
    name: "the customer's tasks",
    who: ANNA,
    link: "home",
    path: "/tasks/my-active",
    event: "risk_zone_changed",
  },
  {
    name: "the customer's task",
    who: ANNA,
    link: "tasks/:taskId/accepted",
    path: "/tasks/:id",
    event: "task_cargo_milestone",
  },
  {
    name: "the performer's tasks",
    who: IGOR,
    link: "perf/shifts",
    path: "/tasks/my-active",
    event: "risk_zone_changed",
  },
  {
    name: "the performer's task",
    who: IGOR,
    link: "perf/tasks/:taskId/accepted",
    path: "/tasks/:id",
    event: "task_cargo_milestone",
  },
] as const;

for (const { name, who, link, path, event } of places) {
  test(`${name} stay with a server in trouble`, async ({ page, sandbox, shot }) => {
    const { taskId } = await sandbox.addTask(accepted);
    await openAs(page, sandbox, who, `quorvel://${link.replace(":taskId", taskId)}`);
    const title = page.getByText("Собрать шкаф").filter({ visible: true }).first();
    await expect(title).toBeVisible();

    await sandbox.intercept({ path, answer: { status: 500 }, times: 100 });
    await sandbox.sendEvent({ phone: who, eventCode: event, context: { taskId } });
    const notice = page.getByTestId("not-refreshed").filter({ visible: true });
    await expect(notice).toBeVisible();
    await expect(title).toBeVisible();
    await shot(`loaded-${link.replaceAll(/\W+/g, "-")}`);

    await sandbox.clearIntercepts();
    await notice.getByRole("button", { name: "Повторить" }).click();
    await expect(notice).toHaveCount(0);
    await expect(title).toBeVisible();
  });
}

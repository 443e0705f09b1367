import { ANNA, expect, IGOR, test } from "../fixtures";
import { openAs } from "../openAs";
import type { PhonePage } from "./page";

test("a photo leaves nothing in the phone's temporary folder", async ({ page, sandbox }) => {
  const { taskId } = await sandbox.addTask({ customer: ANNA, performer: IGOR, status: "accepted" });
  await openAs(page, sandbox, IGOR, `quorvel://chat/task/${taskId}`);
  await page.getByTestId("chat-task-photo").click();
  await page.getByRole("button", { name: "Сделать фото" }).click();
  await expect(page.getByTestId("chat-task-photo-thumb")).toBeVisible();
  const { files } = await (page as unknown as PhonePage).phone.disk();
  expect(Object.keys(files).filter((name) => name.includes("/cache/picture-"))).toEqual([]);
});

/*
 * Prepares the screen of an accepted task for other scenarios and gives them two helpers for what
 * follows, reading the task's status and adding a photo. The phone's position and the task's
 * location come from the same PLACE, so the performer is already there when the screen opens.
 */
import type { BrowserContext, Page } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";
import { ANNA, expect, IGOR } from "./fixtures";
import { openAs } from "./openAs";
import { takePhoto } from "./takePhoto";

const PLACE = { latitude: 56.8587, longitude: 35.9176 };
/**
 * Reckoned once, when the module loads, and in UTC. Cutting the date and the time from one string
 * keeps them together across midnight: "2030-01-02T00:05:30.000Z" gives "2030-01-02" and "00:05".
 */
const soon = new Date(Date.now() + 10 * 60_000).toISOString();

/** Opens an accepted task that begins in ten minutes at the performer's place. */
export async function openAccepted(
  page: Page,
  context: BrowserContext,
  sandbox: Control,
  fields = {},
) {
  // Set before the application opens, so that its first look at the position already finds PLACE.
  await context.setGeolocation(PLACE);
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "accepted",
    fields: {
      title: "Собрать шкаф",
      location: { lat: PLACE.latitude, lng: PLACE.longitude },
      scheduledDate: soon.slice(0, 10),
      scheduledTime: soon.slice(11, 16),
      ...fields,
    },
  });
  await openAs(page, sandbox, IGOR, `quorvel://perf/tasks/${taskId}/accepted`);
  await expect(page.getByTestId("perf-accepted-chat")).toBeVisible();
  return taskId;
}

export const statusOf = async (sandbox: Control, taskId: string) =>
  (await sandbox.task({ taskId })).record.status;

/** Takes a photo for the report on the finished work. */
export async function addPhoto(page: Page) {
  await page.getByTestId("perf-complete-photo-add").click();
  await takePhoto(page, () => page.getByRole("button", { name: "Камера" }).click());
  await expect(page.getByTestId("perf-complete-photo-add")).toBeEnabled();
}

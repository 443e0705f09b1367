import { randomUUID } from "node:crypto";
import type { People, Person } from "../people/person";
import type { Task } from "../tasks/task";
import type { World } from "../world";
import { SAMPLE_PAPER } from "./carriers";
import { businessOrders, earlierMonths } from "./months";
import { DAY, HOUR_MS, hoursAgo, type Past, paid, pastTask } from "./past";
import { ANNA, IGOR, IRINA, SVETLANA } from "./people";
import { picture } from "./pictures";

const review = (rating: number, comment: string | null, hours: number) => ({
  review: { rating, comment, createdAt: hoursAgo(hours) },
});

function pasts(people: People, [olga, nikolai, marina]: Person[]): Past[] {
  const [anna, igor, svetlana] = [people.known(ANNA), people.known(IGOR), people.known(SVETLANA)];
  if (!olga || !nikolai || !marina) return [];
  return [
    ...earlierMonths([olga, nikolai, marina], igor),
    ...businessOrders(people.known(IRINA), igor),
    {
      customer: anna,
      performer: svetlana,
      status: "pending_review",
      title: "Повесить карниз в спальне",
      category: "REPAIR",
      rubles: 900,
      ended: 0.4,
      fields: { completionComment: "Карниз висит ровно, проверила уровнем." },
    },
    {
      customer: anna,
      performer: svetlana,
      status: "paid_out",
      title: "Отмыть балкон после зимы",
      category: "CLEAN",
      rubles: 2200,
      ended: 6 * DAY,
      fields: review(5, "Чисто и быстро, спасибо!", 6 * DAY - 1),
      payout: paid(6 * DAY - 1),
    },
    {
      customer: anna,
      performer: igor,
      status: "paid_out",
      title: "Собрать детскую кровать",
      category: "REPAIR",
      rubles: 1600,
      ended: 20 * DAY,
      fields: review(5, null, 20 * DAY - 1),
      payout: paid(20 * DAY - 1),
    },
    {
      customer: olga,
      performer: igor,
      status: "confirming",
      title: "Вынести старый диван",
      category: "LOAD",
      rubles: 1900,
      ended: 2,
      payout: { createdAt: hoursAgo(0.2), expectedAt: hoursAgo(-0.7) },
    },
    {
      customer: nikolai,
      performer: igor,
      status: "completed",
      title: "Разобрать сарай",
      category: "OTHER",
      rubles: 5400,
      ended: 9,
      payout: {
        createdAt: hoursAgo(8),
        holdCategory: "standard",
        holdMs: DAY * HOUR_MS,
        expectedAt: hoursAgo(8 - DAY),
      },
    },
    {
      customer: marina,
      performer: igor,
      status: "completed",
      title: "Поклеить обои в коридоре",
      category: "REPAIR",
      rubles: 7300,
      ended: 30,
      payout: { createdAt: hoursAgo(29), workflowState: "escalated", expectedAt: null },
    },
    {
      customer: olga,
      performer: igor,
      status: "paid_out",
      title: "Поднять плитку на четвёртый этаж",
      category: "LOAD",
      rubles: 3100,
      ended: 3 * DAY,
      fields: review(4, "Хорошо, но опоздал", 3 * DAY - 2),
      payout: paid(3 * DAY - 1),
    },
    {
      customer: marina,
      performer: igor,
      status: "completed",
      title: "Отвезти посылку на вокзал",
      category: "COURIER",
      rubles: 650,
      ended: 5 * DAY,
      payout: {
        status: "failed",
        createdAt: hoursAgo(5 * DAY - 1),
        expectedAt: null,
        failureCode: "HOLD_BLOCKED",
      },
    },
    {
      customer: nikolai,
      performer: igor,
      status: "completed",
      title: "Почистить снег во дворе",
      category: "OTHER",
      rubles: 1200,
      ended: 9 * DAY,
      payout: {
        status: "cancelled",
        createdAt: hoursAgo(9 * DAY - 1),
        expectedAt: null,
        failureCode: "ADMIN_CANCELLED",
      },
    },
  ];
}

/** The sample people's past tasks: work to check, reviews, and payouts in every state. */
export const sampleHistory = (people: People, neighbours: Person[]): Task[] =>
  pasts(people, neighbours).map(pastTask);

/** Adds photos to reported work. Called once the sandbox knows its own address. */
export function addSamplePhotos({ tasks, objects }: World) {
  const photo = picture();
  objects.store(SAMPLE_PAPER, "image/png", photo);
  const add = ({ record }: Task) => {
    const key = `tasks/${record.id}/completion/${randomUUID()}.png`;
    objects.store(key, "image/png", photo);
    Object.assign(record, { completionPhotos: [key], completionPhotosUrls: [objects.url(key)] });
  };
  for (const task of tasks.values()) if (task.record.completedAt) add(task);
}

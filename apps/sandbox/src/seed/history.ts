import { randomUUID } from "node:crypto";
import type { TaskStatus } from "@quorvel/contract";
import { orderingParty } from "../business/profile";
import { type Act, actOf } from "../papers/acts";
import { makeStatement } from "../papers/statements";
import type { People, Person } from "../people/person";
import { type Payout, startPayout } from "../tasks/payouts";
import { newTask, type Task, type TaskRecord } from "../tasks/task";
import type { World } from "../world";
import { SAMPLE_PAPER } from "./carriers";
import { ANNA, IGOR, IRINA, SVETLANA } from "./people";
import { picture } from "./pictures";

const HOUR_MS = 60 * 60_000;
const DAY = 24;
const PLACES = [
  { addressText: "Тверь, бульвар Радищева, 20", location: { lat: 56.8572, lng: 35.9059 } },
  { addressText: "Тверь, ул. Коминтерна, 48", location: { lat: 56.8445, lng: 35.9098 } },
  { addressText: "Тверь, ул. Благоева, 17", location: { lat: 56.8763, lng: 35.8974 } },
];
const hoursAgo = (hours: number) => new Date(Date.now() - hours * HOUR_MS).toISOString();

type Past = {
  customer: Person;
  performer: Person;
  status: TaskStatus;
  title: string;
  category: string;
  rubles: number;
  /** When the work was over. */
  ended: number;
  fields?: Partial<TaskRecord>;
  payout?: Partial<Payout>;
  /** What has become of the act, when a business ordered. */
  act?: Partial<Act>;
};

function pastTask(
  { customer, performer, status, ended, rubles, title, category, fields }: Past,
  at: number,
) {
  const started = hoursAgo(ended + 2);
  return newTask({
    customer,
    business: orderingParty(customer, customer.business.profile?.business.kind),
    performer,
    status,
    fields: {
      ...PLACES[at % PLACES.length],
      title,
      category,
      pricePerformerKop: rubles * 100,
      scheduledDate: started.slice(0, 10),
      scheduledTime: started.slice(11, 16),
      createdAt: hoursAgo(ended + 20),
      publishedAt: hoursAgo(ended + 20),
      acceptedAt: hoursAgo(ended + 18),
      startedAt: started,
      completedAt: hoursAgo(ended),
      ...(status === "paid_out" && { paidOutAt: hoursAgo(ended - 1) }),
      ...fields,
    },
  });
}

const review = (rating: number, comment: string | null, hours: number) => ({
  review: { rating, comment, createdAt: hoursAgo(hours) },
});

/** What a performer did in each month, so that statements and receipts have something to tell. */
const MONTHS_BACK = [5, 4, 3, 2, 1];
const MONTHLY: [day: number, category: string, rubles: number, title: string][] = [
  [4, "LOAD", 4300, "Разгрузить машину с плиткой"],
  [13, "REPAIR", 2750, "Собрать кухонный гарнитур"],
  [22, "COURIER", 890, "Отвезти образцы в офис"],
];

const hoursSince = (monthsBack: number, day: number) => {
  const now = new Date();
  const then = Date.UTC(now.getUTCFullYear(), now.getUTCMonth() - monthsBack, day, 12);
  return (now.getTime() - then) / HOUR_MS;
};

const earlierMonths = (customers: Person[], performer: Person): Past[] =>
  MONTHS_BACK.flatMap((back) =>
    MONTHLY.flatMap(([day, category, rubles, title], at) => {
      const customer = customers[(back + at) % customers.length];
      const ended = hoursSince(back, day);
      const payout = paid(ended - 1);
      return customer
        ? { customer, performer, status: "paid_out", title, category, rubles, ended, payout }
        : [];
    }),
  );

const ORDERS: [category: string, rubles: number, title: string][] = [
  ["CLEAN", 7800, "Уборка склада после инвентаризации"],
  ["LOAD", 12_400, "Разгрузка фуры с оборудованием"],
];

/** What a company ordered, with an act for each: the older ones are accepted, the last three aren't. */
function businessOrders(customer: Person, performer: Person): Past[] {
  const waiting: Partial<Act>[] = [
    {},
    { signedAt: hoursAgo(DAY), acceptanceDueAt: hoursAgo(-4 * DAY) },
    {
      signedAt: hoursAgo(5 * DAY),
      contestedAt: hoursAgo(4 * DAY),
      contestedReason: "В акте указана уборка, а мы заказывали разгрузку",
    },
  ];
  const past = (ended: number, at: number, act: Partial<Act>): Past => {
    const [category, rubles, title] = ORDERS[at % ORDERS.length] ?? ["OTHER", 1000, "Заказ"];
    const payout = paid(ended - 1);
    return { customer, performer, status: "paid_out", title, category, rubles, ended, payout, act };
  };
  const closed = MONTHS_BACK.flatMap((back) =>
    [6, 17].map((day, at) => {
      const ended = hoursSince(back, day);
      const signedAt = hoursAgo(ended - DAY);
      return past(ended, at, { signedAt, acceptedAt: signedAt, acceptanceSource: "customer" });
    }),
  );
  return [...closed, ...waiting.map((act, at) => past((2 + 2 * at) * DAY, at, act))];
}

const paid = (hours: number): Partial<Payout> => ({
  status: "completed",
  createdAt: hoursAgo(hours),
  paidAt: hoursAgo(hours - 0.1),
  expectedAt: null,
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

/** What the sample people have behind them: work to check, reviews, and payouts in every state. */
export const sampleHistory = (people: People, neighbours: Person[]): Task[] =>
  pasts(people, neighbours).map((past, at) => {
    const task = pastTask(past, at);
    if (past.payout) Object.assign(startPayout(task), past.payout);
    if (past.act) Object.assign(actOf(task) ?? {}, past.act);
    if (past.payout?.status === "completed") past.customer.paidTasks += 1;
    return task;
  });

/** Statements of every month but the last, which its performer may still ask for. */
export function addSampleStatements(world: World) {
  const igor = world.people.known(IGOR);
  const today = new Date();
  for (const back of MONTHS_BACK.slice(0, -1)) {
    const at = new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth() - back, 1));
    makeStatement(world, igor, { year: at.getUTCFullYear(), month: at.getUTCMonth() + 1 });
  }
}

/** The photos of reported work, once their address is known. */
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

import { randomUUID } from "node:crypto";
import type { Act } from "../papers/acts";
import { makeStatement } from "../papers/statements";
import type { Person } from "../people/person";
import type { World } from "../world";
import { DAY, HOUR_MS, hoursAgo, type Past, paid } from "./past";
import { IGOR } from "./people";

/** A performer's tasks in each month, so that there are statements and receipts. */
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

export const earlierMonths = (customers: Person[], performer: Person): Past[] =>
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

/** A company's past tasks, each with an act. All acts but the last three are accepted. */
export function businessOrders(customer: Person, performer: Person): Past[] {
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
  const cancelled: Past = {
    customer,
    performer,
    status: "cancelled_by_customer",
    title: "Перевезти архив",
    category: "LOAD",
    rubles: 5200,
    ended: 8 * DAY,
    fields: { startedAt: null, completedAt: null, cancelledAt: hoursAgo(8 * DAY) },
  };
  const open = waiting.map((act, at) => past((2 + 2 * at) * DAY, at, act));
  return [...closed, cancelled, ...open];
}

/** Adds a statement for every month but the last one, which the performer can still request. */
export function addSampleStatements(world: World) {
  const igor = world.people.known(IGOR);
  const today = new Date();
  for (const back of MONTHS_BACK.slice(0, -1)) {
    const at = new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth() - back, 1));
    makeStatement(world, igor, { year: at.getUTCFullYear(), month: at.getUTCMonth() + 1 });
  }
}

/** Adds tasks that a performer gave up long ago, so that they no longer count for the limits. */
export function addSampleCancellations({ people }: World) {
  const items = [
    ["Помочь с погрузкой", 45, 190, "early", 0, "schedule_conflict"],
    ["Собрать стеллаж", 74, 50, "medium", 1, "emergency"],
    ["Отвезти документы", 120, -35, "no_show", 5, null],
  ] as const;
  for (const [taskTitle, days, minutesToStart, cancellationType, riskScoreDelta, code] of items) {
    people.known(IGOR).work.cancellations.push({
      id: randomUUID(),
      taskId: randomUUID(),
      taskTitle,
      cancelledAt: hoursAgo(days * DAY),
      minutesToStart,
      cancellationType,
      riskScoreDelta,
      reasonCode: code,
      note: code ? null : "auto_no_show",
      category: "LOAD",
    });
  }
}

import type { GetMyLimitsResponse, PairHoursItem } from "@quorvel/contract";
import type { Person } from "../people/person";
import type { World } from "../world";
import { payoutsOf } from "./payouts";

const YEARLY_INCOME_KOP = 240_000_000;
const MONTHLY_MINUTES = 40 * 60;

/** The hours that a performer worked for each customer this month. */
function pairHours({ tasks }: World, person: Person): PairHoursItem[] {
  const month = new Date().toISOString().slice(0, 7);
  const items = new Map<Person, PairHoursItem>();
  for (const { record, performer, customer } of tasks.values()) {
    const { startedAt, completedAt } = record;
    if (performer !== person || !startedAt || !completedAt?.startsWith(month)) continue;
    const minutes = Math.round((Date.parse(completedAt) - Date.parse(startedAt)) / 60_000);
    const item = items.get(customer) ?? {
      customerName: `${customer.me.firstName} ${customer.me.lastName.slice(0, 1)}.`,
      taskId: record.id,
      currentMonthMinutes: 0,
      seriesMonths: 0,
      restricted: false,
    };
    item.currentMonthMinutes += Math.max(0, minutes);
    items.set(customer, item);
  }
  return [...items.values()].sort((a, b) => b.currentMonthMinutes - a.currentMonthMinutes);
}

export function limitsOf(world: World, person: Person): GetMyLimitsResponse {
  const year = new Date().getFullYear();
  const paid = payoutsOf(world, person).filter(({ paidAt }) => paidAt?.startsWith(String(year)));
  const { taxKind } = person.work.ip;
  return {
    taxKind,
    npdIncome:
      taxKind === "npd"
        ? {
            year,
            earnedKop: paid.reduce((sum, { grossKop }) => sum + grossKop, 0),
            limitKop: YEARLY_INCOME_KOP,
            warnFirstBps: 8000,
            warnSecondBps: 9500,
          }
        : null,
    pairHours: {
      monthlyLimitMinutes: MONTHLY_MINUTES,
      restrictionAfterMonths: 2,
      items: pairHours(world, person),
      hiddenCount: 0,
    },
    ...person.work.limits,
  };
}

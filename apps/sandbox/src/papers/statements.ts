/*
 * Makes a performer's monthly statement from the payouts that arrived in that month, and links to
 * its PDF. makeStatement copies the totals into a record kept on the person; statementUrl prints
 * that record without looking at the payouts again, so the file agrees with the stored figures.
 */
import { randomUUID } from "node:crypto";
import type { GenerateSettlementStatementRequest, SettlementStatement } from "@quorvel/contract";
import { pdfOf } from "../documents/pdf";
import { Refusal } from "../http/refusal";
import { netOf, rubles } from "../money";
import { now, type Person } from "../people/person";
import { payoutsOf } from "../tasks/payouts";
import type { World } from "../world";

/**
 * The zero before a one-digit month, as in "2025-03", lets the result be compared as text and
 * matched against the start of a date.
 */
export const monthOf = ({ year, month }: GenerateSettlementStatementRequest) =>
  `${year}-${String(month).padStart(2, "0")}`;

const refuse = (code: string, message: string) => new Refusal(409, code, message);

/** The statement of a past month. It is made once, and then stays the same. */
export function makeStatement(
  world: World,
  person: Person,
  period: GenerateSettlementStatementRequest,
): SettlementStatement {
  const { year, month } = period;
  const known = person.statements.find(
    ({ periodYear, periodMonth }) => periodYear === year && periodMonth === month,
  );
  if (known) return known;
  // This refuses the current month and future ones alike. A statement made too early would be
  // frozen without the month's later payouts.
  if (monthOf(period) >= now().slice(0, 7)) {
    throw refuse("PERIOD_NOT_CLOSED", "Месяц ещё не закончился");
  }
  // A payout that hasn't arrived has no paidAt, and the undefined result leaves it out.
  const paid = payoutsOf(world, person).filter(({ paidAt }) => paidAt?.startsWith(monthOf(period)));
  if (paid.length === 0) throw refuse("NO_PAYOUTS", "За этот месяц выплат не было");
  const gross = paid.reduce((sum, { grossKop }) => sum + grossKop, 0);
  // The net is taken payout by payout, so any rounding in netOf matches the single payouts. The
  // fee is the difference, which keeps gross minus fee equal to net.
  const net = paid.reduce((sum, { grossKop }) => sum + netOf(grossKop), 0);
  const statement: SettlementStatement = {
    id: randomUUID(),
    periodYear: year,
    periodMonth: month,
    tasksCount: paid.length,
    grossKop: String(gross),
    serviceFeeKop: String(gross - net),
    reserveHeldKop: "0",
    debtRecoveredKop: "0",
    netKop: String(net),
    generatedAt: now(),
  };
  person.statements.push(statement);
  person.statements.sort((a, b) => b.periodYear - a.periodYear || b.periodMonth - a.periodMonth);
  return statement;
}

export const statementUrl = (world: World, { me }: Person, statement: SettlementStatement) =>
  world.objects.paper(`statements/${statement.id}.pdf`, () =>
    pdfOf(
      {
        title: "Акт сверки взаиморасчётов",
        about: `${me.lastName} ${me.firstName}, ${statement.periodMonth}.${statement.periodYear}`,
        sections: [
          {
            title: `Задач: ${statement.tasksCount}`,
            rows: [
              ["Начислено по задачам", rubles(Number(statement.grossKop))],
              ["Сервисный сбор", rubles(Number(statement.serviceFeeKop))],
              ["Зачтено в счёт задолженности", rubles(Number(statement.debtRecoveredKop))],
              ["Удержано в резерв", rubles(Number(statement.reserveHeldKop))],
              ["Перечислено", rubles(Number(statement.netKop))],
            ],
          },
        ],
      },
      statement.generatedAt,
    ),
  );

/*
 * Groups the charged tasks of a business by month and gives it four documents for a finished
 * month, with links to their files. closingDocumentsOf makes a month's records on first request
 * and keeps them on the person, so their ids and totals stay as they were made.
 * closingDocumentUrls gathers the same month's tasks again and hands draw to the object store, so
 * the amounts inside a file are computed from the tasks when it is drawn. Both paths take their
 * amounts from amountIn.
 */
import { randomUUID } from "node:crypto";
import type { ClosingDocument, ClosingDocumentType } from "@quorvel/contract";
import { pdfOf } from "../documents/pdf";
import { sheetOf } from "../documents/sheet";
import { zip } from "../documents/zip";
import { rubles } from "../money";
import { now, type Person } from "../people/person";
import type { Task } from "../tasks/task";
import type { World } from "../world";
import { drawAct } from "./actPaper";
import { actOf } from "./acts";
import { npdReceiptOf, receiptNumber } from "./npdReceipts";
import { paymentOf } from "./payments";

/**
 * The order of the keys is also the order of a month's documents, because TYPES is read from here.
 */
const FORMATS: Record<ClosingDocumentType, ClosingDocument["fileFormat"]> = {
  agent_act: "pdf",
  agent_report: "pdf",
  npd_receipts_registry: "xlsx",
  performer_acts_archive: "zip",
};
const TYPES = Object.keys(FORMATS) as ClosingDocumentType[];

type Month = { key: string; tasks: Task[] };

/** The past months in which a business paid for tasks, newest first. */
function monthsOf({ tasks }: World, person: Person): Month[] {
  const months = new Map<string, Task[]>();
  for (const task of tasks.values()) {
    if (task.customer !== person || !task.business) continue;
    const key = paymentOf(task)?.chargedAt?.slice(0, 7);
    // Year-month strings such as "2025-03" compare in time order. The running month is left out
    // because its records, once stored, wouldn't pick up tasks charged later.
    if (!key || key >= now().slice(0, 7)) continue;
    months.set(key, [...(months.get(key) ?? []), task]);
  }
  return [...months]
    .map(([key, its]) => ({ key, tasks: its }))
    .sort((a, b) => b.key.localeCompare(a.key));
}

/** The amount with which a task counts in a document. */
function amountIn(world: World, documentType: ClosingDocumentType, task: Task): number {
  const paid = paymentOf(task)?.chargedKop ?? 0;
  const earned = task.payout?.grossKop ?? 0;
  // npdReceiptOf can create and store the receipt, so merely totalling a month has that effect,
  // whichever document type is asked for.
  const receipt = task.payout && npdReceiptOf(world, task.payout);
  // With 57_615 charged and a gross payout of 50_100, the report counts 57_615, the archive 50_100
  // and the act the difference, 7_515.
  const amounts: Record<ClosingDocumentType, number> = {
    agent_act: paid - earned,
    agent_report: paid,
    npd_receipts_registry: receipt?.amountKop ?? 0,
    performer_acts_archive: earned,
  };
  return amounts[documentType];
}

const totalOf = (world: World, documentType: ClosingDocumentType, tasks: Task[]) =>
  tasks.reduce((total, task) => total + amountIn(world, documentType, task), 0);

/** The monthly documents of a business. The act of the newest month isn't signed yet. */
export function closingDocumentsOf(world: World, person: Person): ClosingDocument[] {
  return monthsOf(world, person).flatMap(({ key, tasks }, at) => {
    const known = person.closingDocuments.get(key);
    if (known) return known;
    const [year, month] = key.split("-").map(Number);
    // Date.UTC counts months from 0 while month counts from 1, so generatedAt lands in the
    // following month: 3 gives 2 April at 06:00 UTC, and 12 gives 2 January of the next year.
    const made = TYPES.map(
      (documentType): ClosingDocument => ({
        id: randomUUID(),
        periodYear: year ?? 0,
        periodMonth: month ?? 0,
        documentType,
        fileFormat: FORMATS[documentType],
        signatureAvailable: documentType === "agent_act" && at > 0,
        customerName: tasks[0]?.business?.name ?? null,
        totalAmountKop: String(totalOf(world, documentType, tasks)),
        tasksCount: tasks.length,
        generatedAt: new Date(Date.UTC(year ?? 0, month ?? 0, 2, 6)).toISOString(),
        acceptedAt: null,
        contestedAt: null,
      }),
    );
    person.closingDocuments.set(key, made);
    return made;
  });
}

async function draw(world: World, document: ClosingDocument, tasks: Task[]) {
  const { documentType, customerName } = document;
  switch (documentType) {
    case "agent_act":
    case "agent_report":
      return pdfOf(
        {
          title: documentType === "agent_act" ? "Акт оказанных услуг" : "Детализация операций",
          about: `${customerName}, ${document.periodMonth}.${document.periodYear}`,
          sections: [
            {
              title: "Заказы",
              rows: tasks.map((task) => [
                task.record.title,
                rubles(amountIn(world, documentType, task)),
              ]),
            },
            { title: "Итого", rows: [["Сумма", rubles(totalOf(world, documentType, tasks))]] },
          ],
        },
        document.generatedAt,
      );
    case "npd_receipts_registry":
      // The sum is a number in rubles, not text: 50_100 becomes 501. A task without a receipt adds
      // no row.
      return sheetOf("Чеки НПД", [
        ["Заказ", "Чек", "Сумма, ₽"],
        ...tasks.flatMap(({ record, payout }) => {
          const receipt = payout && npdReceiptOf(world, payout);
          return receipt ? [[record.title, receiptNumber(receipt), receipt.amountKop / 100]] : [];
        }),
      ]);
    case "performer_acts_archive": {
      // A task without an act yields an empty list, which flat removes. One act that fails to draw
      // rejects the whole archive.
      const files = tasks.map(async (task) => {
        const act = actOf(task);
        return act ? [{ name: `${act.number}.pdf`, bytes: await drawAct(task, act) }] : [];
      });
      return zip((await Promise.all(files)).flat());
    }
  }
}

export function closingDocumentUrls(world: World, person: Person, document: ClosingDocument) {
  const { id, fileFormat, periodYear, periodMonth, signatureAvailable } = document;
  // The month is padded to match the keys of monthsOf: 3 must become "03", or no tasks would be
  // found for the file.
  const key = `${periodYear}-${String(periodMonth).padStart(2, "0")}`;
  const tasks = monthsOf(world, person).find((month) => month.key === key)?.tasks ?? [];
  const { objects } = world;
  return {
    downloadUrl: objects.paper(`closing/${id}.${fileFormat}`, () => draw(world, document, tasks)),
    signatureUrl: signatureAvailable
      ? objects.paper(`closing/${id}.sig`, async () => Buffer.from(`Подпись документа ${id}`))
      : null,
  };
}

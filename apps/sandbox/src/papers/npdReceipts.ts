/*
 * Produces the tax receipt for a payout and moves it from awaited to confirmed. npdReceiptOf
 * creates the receipt at the first call that finds the payout eligible and stores it on the
 * payout, so later calls share one object. confirmOwnReceipt changes that same object, which is
 * how the new status reaches the callers of npdReceiptOf.
 */
import { randomUUID } from "node:crypto";
import type { NpdReceiptView } from "@quorvel/contract";
import { pdfOf } from "../documents/pdf";
import { Refusal } from "../http/refusal";
import { rubles } from "../money";
import { now } from "../people/person";
import type { Payout } from "../tasks/payouts";
import type { World } from "../world";

export const receiptNumber = ({ id }: NpdReceiptView) => id.slice(0, 10);

/** The receipt's document, which performer and customer can open. */
function print(world: World, { task, performer }: Payout, receipt: NpdReceiptView): string {
  const { amountKop, buyerName, buyerInn } = receipt;
  const { me, taxRecord } = performer;
  // confirmOwnReceipt calls print before it has set registeredAt, so the time may still be null
  // here.
  const registeredAt = receipt.registeredAt ?? now();
  return world.objects.paper(`receipts/${receipt.id}.pdf`, () =>
    pdfOf(
      {
        title: `Чек № ${receiptNumber(receipt)}`,
        about: "Налог на профессиональный доход",
        sections: [
          {
            title: "Продавец",
            rows: [
              ["Самозанятый", `${me.lastName} ${me.firstName}`],
              ["ИНН", taxRecord.inn],
            ],
          },
          {
            title: "Услуга",
            rows: [
              ["Наименование", task.record.title],
              ["Сумма", rubles(amountKop)],
              ["Покупатель", buyerName ?? "Физическое лицо"],
              ...(buyerInn ? [["ИНН покупателя", buyerInn] as [string, string]] : []),
            ],
          },
        ],
      },
      registeredAt,
    ),
  );
}

/**
 * The tax receipt of a self-employed performer for a payout that has arrived. The marketplace makes
 * it if the performer has linked their account at the tax service. Others make and confirm it.
 */
export function npdReceiptOf(world: World, payout: Payout): NpdReceiptView | null {
  const { performer, paidAt, grossKop, task } = payout;
  // The stored receipt comes before the checks, so a later change of tax kind or account link
  // doesn't alter or withdraw it.
  if (payout.receipt) return payout.receipt;
  if (paidAt === null || performer.work.ip.taxKind !== "npd") return null;
  const isAutomatic = performer.cabinet.boundAt !== null;
  const { business } = task;
  const receipt: NpdReceiptView = {
    id: randomUUID(),
    payoutId: payout.id,
    status: isAutomatic ? "registered" : "awaiting_self",
    tier: isAutomatic ? "T1" : "T0",
    incomeType: business ? "FROM_LEGAL_ENTITY" : "FROM_INDIVIDUAL",
    buyerInn: business?.inn ?? null,
    buyerName: business?.name ?? null,
    amountKop: grossKop,
    printUrl: null,
    createdAt: paidAt,
    registeredAt: isAutomatic ? paidAt : null,
  };
  // The file is named after the receipt's id, so the link can be filled in only once the receipt
  // exists.
  if (isAutomatic) receipt.printUrl = print(world, payout, receipt);
  payout.receipt = receipt;
  return receipt;
}

/** The performer confirms that they have made the receipt in the tax service's application. */
export function confirmOwnReceipt(world: World, payout: Payout, printUrl?: string): NpdReceiptView {
  const receipt = npdReceiptOf(world, payout);
  // A null receipt fails this check too, as does one that is already registered or confirmed, so a
  // second confirmation gets 409.
  if (receipt?.status !== "awaiting_self") {
    throw new Refusal(409, "RECEIPT_NOT_AWAITED", "Этот чек отмечать не нужно");
  }
  // A link given by the performer takes precedence over a document made here.
  return Object.assign(receipt, {
    status: "self_confirmed",
    registeredAt: now(),
    printUrl: printUrl ?? print(world, payout, receipt),
  });
}

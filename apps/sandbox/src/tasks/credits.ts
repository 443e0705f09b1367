import { randomUUID } from "node:crypto";
import type { ReplacementCredit } from "@quorvel/contract";
import { Refusal } from "../http/refusal";
import { now, type Person } from "../people/person";
import type { Task } from "./task";

const LIFE_DAYS = 30;

/** Gives the customer a credit: their next task of this category costs no commission. */
export function issueCredit({ record, customer }: Task): ReplacementCredit {
  const credit = {
    id: randomUUID(),
    userId: customer.me.id,
    triggeredByTaskId: record.id,
    categoryId: record.category,
    issuedAt: now(),
    expiresAt: new Date(Date.now() + LIFE_DAYS * 24 * 60 * 60_000).toISOString(),
    redeemedAt: null,
    redeemedForTaskId: null,
    cancelledAt: null,
    cancelledReason: null,
  };
  customer.credits.push(credit);
  return credit;
}

export const openCredits = ({ credits }: Person) =>
  credits.filter(({ redeemedAt, expiresAt }) => redeemedAt === null && expiresAt > now());

/** The credit that a customer wants to use. Refuses one that isn't valid for the category. */
export function creditFor(
  person: Person,
  { replacementCreditId, category }: { replacementCreditId?: string | undefined; category: string },
): ReplacementCredit | null {
  if (replacementCreditId === undefined) return null;
  const credit = openCredits(person).find(({ id }) => id === replacementCreditId);
  if (credit?.categoryId === category) return credit;
  throw new Refusal(422, "REPLACEMENT_CREDIT_INVALID", "Эта компенсация уже не действует");
}

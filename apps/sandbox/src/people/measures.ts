import { randomUUID } from "node:crypto";
import type { MyOperatorMeasure, MyOperatorMeasuresResponse } from "@quorvel/contract";
import { notFound } from "../http/refusal";
import { changeMe, now, type Person } from "./person";

const APPEAL_MS = 30 * 24 * 60 * 60_000;

export const newMeasure = (fields: Partial<MyOperatorMeasure> = {}): MyOperatorMeasure => ({
  id: randomUUID(),
  type: "block",
  reasonText: "Жалобы заказчиков на поведение",
  status: "active",
  appliedAt: now(),
  appealDeadlineAt: new Date(Date.now() + APPEAL_MS).toISOString(),
  appealTicketId: null,
  liftedAt: null,
  ...fields,
});

/** A person's measures. Adds one for a blocked person who has none, so that a reason shows. */
export function measuresOf({ me, measures }: Person): MyOperatorMeasuresResponse {
  const isExplained = measures.items.some(({ type }) => type === "block");
  if (me.isBlocked && !isExplained) measures.items.unshift(newMeasure());
  return measures;
}

/** An appeal names no measure, so it applies to all that are active and not appealed yet. */
export function appeal(person: Person, appealTicketId: string) {
  for (const measure of measuresOf(person).items) {
    if (measure.status !== "active") continue;
    Object.assign(measure, { status: "appealed", appealTicketId });
  }
}

export function decideAppeal(person: Person, isLifted: boolean) {
  const appealed = measuresOf(person).items.filter(({ status }) => status === "appealed");
  if (appealed.length === 0) throw notFound("Nothing was appealed");
  for (const measure of appealed) {
    const decision = isLifted
      ? { status: "upheld_lifted", liftedAt: now() }
      : { status: "appeal_rejected" };
    Object.assign(measure, decision);
    if (isLifted && measure.type === "block") changeMe(person, { isBlocked: false });
  }
}

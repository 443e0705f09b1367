import { createHash, randomUUID } from "node:crypto";
import type { AcceptServiceAct, ServiceAct, SignServiceAct } from "@quorvel/contract";
import { obstacle } from "../business/profile";
import { forbidden, notFound, Refusal } from "../http/refusal";
import { now, type Person } from "../people/person";
import { SMS_CODE } from "../people/smsCodes";
import { openTicket } from "../support/tickets";
import { tell } from "../tasks/progress";
import type { Task } from "../tasks/task";
import type { World } from "../world";

const CODE_LIFE_MS = 10 * 60_000;
const RESEND_MS = 60_000;
const ACCEPTANCE_MS = 5 * 24 * 60 * 60_000;

/** An act as the sandbox stores it. The `role` depends on who reads it. */
export type Act = Omit<ServiceAct, "role">;

const later = (ms: number) => new Date(Date.now() + ms).toISOString();

/** The act of a task for a business. Created here once the work is accepted. */
export function actOf(task: Task): Act | null {
  const { business, performer, payout, record } = task;
  if (task.act || !business || !performer || !payout) return task.act;
  const amountKop = payout.grossKop;
  const content = [record.id, record.title, amountKop, business.inn].join("\n");
  task.act = {
    id: randomUUID(),
    taskId: record.id,
    number: `А-${record.id.slice(0, 6).toUpperCase()}`,
    title: record.title,
    amountKop,
    performerName: `${performer.me.lastName} ${performer.me.firstName}`,
    customerName: business.name,
    createdAt: payout.createdAt,
    signedAt: null,
    signatureId: null,
    acceptedAt: null,
    acceptanceSource: null,
    acceptanceDueAt: null,
    contestedAt: null,
    contestedReason: null,
    contentHash: createHash("sha256").update(content).digest("hex"),
    challenge: null,
  };
  return task.act;
}

/** Asks the performer to sign the act, if there is one. */
export function announceAct(world: World, task: Task) {
  if (!actOf(task)) return;
  tell(world, task, task.performer, {
    eventCode: "service_act_signature_required",
    category: "account",
    title: "Подпишите акт",
    body: task.record.title,
  });
}

export type Known = { task: Task; act: Act };

const isHistory = ({ acceptedAt }: Act) => acceptedAt !== null;
export const actState = (act: Act) => (isHistory(act) ? "history" : "active");

/** A person's acts, newest first, each with the person's role in it. */
export const actsOf = ({ tasks }: World, person: Person): ServiceAct[] =>
  [...tasks.values()]
    .flatMap((task): ServiceAct[] | ServiceAct => {
      const role = task.customer === person ? "customer" : "performer";
      const act = task[role] === person ? actOf(task) : null;
      return act ? { ...act, role } : [];
    })
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));

export function findAct({ tasks }: World, person: Person, id: string): Known {
  for (const task of tasks.values()) {
    if (task.act?.id !== id) continue;
    if (task.customer === person || task.performer === person) return { task, act: task.act };
  }
  throw notFound("Акт не найден");
}

const refuse = (code: string, message: string) => new Refusal(409, code, message);

export function sendActCode({ task, act }: Known, person: Person) {
  if (task.performer !== person) throw forbidden("Акт подписывает исполнитель");
  if (act.signedAt) throw refuse("ACT_ALREADY_SIGNED", "Акт уже подписан");
  const wait = Date.parse(act.challenge?.resendAt ?? "") - Date.now();
  if (wait > 0) {
    const retryAfter = Math.ceil(wait / 1000);
    throw new Refusal(429, "RATE_LIMIT", "Слишком много запросов", { retryAfter });
  }
  act.challenge = { id: randomUUID(), expiresAt: later(CODE_LIFE_MS), resendAt: later(RESEND_MS) };
}

function requireSameText({ contentHash }: Act, body: AcceptServiceAct) {
  if (body.contentHash === contentHash) return;
  throw refuse("ACT_CHANGED", "Текст акта изменился. Откройте его ещё раз.");
}

export function signAct(world: World, { task, act }: Known, person: Person, body: SignServiceAct) {
  const { challenge } = act;
  if (task.performer !== person) throw forbidden("Акт подписывает исполнитель");
  if (act.signedAt) throw refuse("ACT_ALREADY_SIGNED", "Акт уже подписан");
  requireSameText(act, body);
  if (challenge?.id !== body.challengeId || Date.parse(challenge.expiresAt) < Date.now()) {
    throw refuse("ACT_CODE_EXPIRED", "Код устарел, запросите новый");
  }
  if (body.code !== SMS_CODE) throw new Refusal(422, "ACT_CODE_INVALID", "Неверный код");
  Object.assign(act, {
    signedAt: now(),
    signatureId: randomUUID(),
    challenge: null,
    acceptanceDueAt: later(ACCEPTANCE_MS),
  });
  tell(world, task, task.customer, {
    eventCode: "service_act_signed",
    category: "account",
    title: "Исполнитель подписал акт",
    body: act.title,
  });
}

function requireOpenAct({ task, act }: Known, person: Person) {
  if (task.customer !== person) throw forbidden("Акт принимает заказчик");
  if (!act.signedAt) throw refuse("ACT_NOT_SIGNED", "Исполнитель ещё не подписал акт");
  if (act.acceptedAt || act.contestedAt) throw refuse("ACT_CLOSED", "По акту уже есть решение");
  const missing = obstacle(person);
  if (missing === "authority") {
    throw refuse("ACT_AUTHORITY_UNCONFIRMED", "Полномочия представителя не подтверждены");
  }
  if (missing === "representative") {
    throw refuse("ACT_REPRESENTATIVE_UNCONFIRMED", "Подтвердите данные представителя");
  }
}

/** Accepts an act, by the customer ("customer") or because the deadline has passed ("auto"). */
export function closeAct(
  world: World,
  { task, act }: Known,
  acceptanceSource: "customer" | "auto",
) {
  Object.assign(act, { acceptedAt: now(), acceptanceSource });
  tell(world, task, task.performer, {
    eventCode: "service_act_accepted",
    category: "account",
    title: "Заказчик принял акт",
    body: act.title,
  });
}

export function acceptAct(world: World, known: Known, person: Person, body: AcceptServiceAct) {
  requireOpenAct(known, person);
  requireSameText(known.act, body);
  closeAct(world, known, "customer");
}

const ticketFor = (world: World, { task }: Known, person: Person, reason: string) =>
  openTicket(world, person, {
    source: "standard",
    relatedTaskId: task.record.id,
    firstMessageKind: "text",
    text: reason,
  });

export function contestAct(world: World, known: Known, person: Person, reason: string) {
  requireOpenAct(known, person);
  const { publicNumber } = ticketFor(world, known, person, reason);
  const { task, act } = known;
  Object.assign(act, {
    contestedAt: now(),
    contestedReason: reason,
    supportTicketNumber: publicNumber,
  });
  tell(world, task, task.performer, {
    eventCode: "service_act_contested",
    category: "account",
    title: "Замечания к акту",
    body: reason,
  });
  return { supportTicketNumber: publicNumber };
}

export function reportActError(world: World, known: Known, person: Person, reason: string) {
  const { task, act } = known;
  if (task.performer !== person) throw forbidden("Об ошибке сообщает исполнитель");
  if (act.performerSupportTicketId) throw refuse("ACT_ERROR_REPORTED", "Обращение уже открыто");
  const { ticketId, publicNumber } = ticketFor(world, known, person, reason);
  act.performerSupportTicketId = ticketId;
  act.performerSupportTicketNumber = publicNumber;
  return { performerSupportTicketId: ticketId };
}

import { randomUUID } from "node:crypto";
import type {
  ProposeTaskPriceRequest,
  RespondToPriceOfferResponse,
  TaskPriceOfferOutcome,
  TaskPriceOfferResponse,
  TaskPriceOfferView,
} from "@quorvel/contract";
import { Refusal } from "../http/refusal";
import { pricesOf } from "../money";
import { now, type Person } from "../people/person";
import type { World } from "../world";
import { tell } from "./progress";
import { startOf } from "./search";
import type { Task } from "./task";

type Offer = Omit<TaskPriceOfferView, "proposedByMe" | "proposedByRole"> & { proposer: Person };
type Outcome = Omit<TaskPriceOfferOutcome, "proposedByMe"> & { proposer: Person };

/** The offers of another price since the task was accepted. */
export type Bargain = { offer: Offer | null; outcome: Outcome | null; proposers: Set<Person> };

const MIN_LEAD_MINUTES = 60;
const ANSWER_MINUTES = 120;
const PAYMENT_MINUTES = 30;
const MINUTE_MS = 60_000;

const after = (minutes: number) => new Date(Date.now() + minutes * MINUTE_MS).toISOString();
const otherSide = ({ customer, performer }: Task, person: Person) =>
  person === customer ? performer : customer;

type Hindrance = TaskPriceOfferResponse["cannotProposeReason"];

const HINDRANCES: Record<NonNullable<Hindrance>, string> = {
  wrong_status: "Сейчас цену изменить нельзя",
  already_proposed: "Вы уже предлагали другую цену",
  price_already_changed: "Цену этой задачи уже меняли",
  offer_in_flight: "Сначала ответьте на предложение, которое уже есть",
  too_close_to_start: "До начала осталось слишком мало времени",
};

function hindrance({ record, bargain }: Task, person: Person): Hindrance {
  if (record.status !== "accepted") return "wrong_status";
  if (bargain.offer) return "offer_in_flight";
  if (bargain.outcome?.status === "accepted") return "price_already_changed";
  if (bargain.proposers.has(person)) return "already_proposed";
  return startOf(record) < after(MIN_LEAD_MINUTES) ? "too_close_to_start" : null;
}

export function bargainFor(task: Task, reader: Person): TaskPriceOfferResponse {
  const { offer, outcome } = task.bargain;
  const reason = hindrance(task, reader);
  const view = (seen: Offer): TaskPriceOfferView => {
    const { proposer, ...terms } = seen;
    return {
      ...terms,
      proposedByMe: proposer === reader,
      proposedByRole: proposer === task.customer ? "customer" : "performer",
      // Only the customer pays.
      paymentUrl: reader === task.customer ? seen.paymentUrl : null,
    };
  };
  const ended = (seen: Outcome): TaskPriceOfferOutcome => {
    const { proposer, ...terms } = seen;
    return { ...terms, proposedByMe: proposer === reader };
  };
  return {
    offer: offer && view(offer),
    lastOutcome: outcome && ended(outcome),
    canPropose: reason === null,
    minLeadMinutes: MIN_LEAD_MINUTES,
    cannotProposeReason: reason,
  };
}

export function propose(world: World, task: Task, proposer: Person, wish: ProposeTaskPriceRequest) {
  const reason = hindrance(task, proposer);
  if (reason) throw new Refusal(409, "PRICE_OFFER_NOT_ALLOWED", HINDRANCES[reason]);
  const { pricePerformerKop, priceTotalKop } = pricesOf(
    wish.pricePerformer * 100,
    task.record.commissionRate,
  );
  // The offer ends after `ANSWER_MINUTES`, but at the latest when the task starts.
  const [deadline = ""] = [after(ANSWER_MINUTES), startOf(task.record)].sort();
  const offer: Offer = {
    offerId: randomUUID(),
    status: "pending",
    proposer,
    pricePerformerKop,
    priceTotalKop,
    hourlyRateKop: wish.hourlyRate === undefined ? null : wish.hourlyRate * 100,
    estimatedHours: wish.estimatedHours ?? null,
    createdAt: now(),
    deadline,
    paymentUrl: null,
    paymentDeadline: null,
  };
  task.bargain.offer = offer;
  task.bargain.proposers.add(proposer);
  tell(world, task, otherSide(task, proposer), {
    eventCode: "task_price_offer_received",
    title: "Вам предлагают другую цену",
    body: task.record.title,
  });
  return offer;
}

const ENDED = {
  accepted: ["task_price_offer_accepted", "Новая цена принята"],
  declined: ["task_price_offer_declined", "Цена осталась прежней"],
  expired: ["task_price_offer_expired", "Предложение цены истекло"],
} as const;

/** Closes the open offer. If it was accepted, changes the task's price. */
export function endOffer(world: World, task: Task, status: keyof typeof ENDED) {
  const { record, bargain } = task;
  const { offer } = bargain;
  if (!offer) return;
  const { pricePerformerKop, priceTotalKop, proposer, hourlyRateKop, estimatedHours } = offer;
  const accepted = status === "accepted";
  bargain.offer = null;
  bargain.outcome = {
    status,
    proposer,
    pricePerformerKop,
    priceTotalKop,
    previousPricePerformerKop: accepted ? record.pricePerformerKop : null,
    previousPriceTotalKop: accepted ? record.priceTotalKop : null,
    closedAt: now(),
  };
  if (accepted) {
    Object.assign(record, pricesOf(pricePerformerKop, record.commissionRate));
    if (hourlyRateKop !== null) record.hourlyRateKop = hourlyRateKop;
    if (estimatedHours !== null) record.estimatedHours = estimatedHours;
  }
  const [eventCode, title] = ENDED[status];
  tell(world, task, proposer, { eventCode, title, body: record.title });
  world.taskSockets.send(record.id, { type: "task_status_changed" });
}

/** The page to pay a new price. After a failed payment it opens another, until the deadline. */
function openPage(world: World, task: Task, offer: Offer): string {
  return world.bank.open({
    payer: task.customer,
    purpose: `Новая цена задачи «${task.record.title}». Прежняя блокировка снимется.`,
    amountKop: offer.priceTotalKop,
    keepsCard: false,
    onSettled(paid) {
      if (task.bargain.offer !== offer) return;
      if (paid) endOffer(world, task, "accepted");
      else offer.paymentUrl = openPage(world, task, offer);
    },
  });
}

/** Answers an offer. A higher price applies only once the bank holds it on the customer's card. */
export function respond(
  world: World,
  task: Task,
  person: Person,
  accept: boolean,
): RespondToPriceOfferResponse {
  const { offer } = task.bargain;
  if (offer?.status !== "pending" || offer.proposer === person) {
    throw new Refusal(409, "NO_PRICE_OFFER", "Это предложение уже не действует");
  }
  const { offerId, pricePerformerKop, priceTotalKop } = offer;
  const answer = (status: RespondToPriceOfferResponse["status"]): RespondToPriceOfferResponse => ({
    offerId,
    status,
    taskStatusAfter: "accepted",
    pricePerformerKop,
    priceTotalKop,
    paymentUrl: person === task.customer ? offer.paymentUrl : null,
    paymentDeadline: offer.paymentDeadline,
  });
  if (!accept) {
    endOffer(world, task, "declined");
    return answer("declined");
  }
  const { customer, record } = task;
  if (priceTotalKop <= record.priceTotalKop || world.bank.holdOnSavedCard(customer)) {
    endOffer(world, task, "accepted");
    return answer("accepted");
  }
  offer.status = "awaiting_payment";
  offer.paymentDeadline = after(PAYMENT_MINUTES);
  offer.paymentUrl = openPage(world, task, offer);
  if (person !== customer) {
    tell(world, task, customer, {
      eventCode: "task_price_payment_required",
      title: "Подтвердите новую цену",
      body: "Исполнитель согласен. Осталось подтвердить оплату.",
    });
  }
  return answer("awaiting_payment");
}

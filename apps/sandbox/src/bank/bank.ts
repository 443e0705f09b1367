import { randomUUID } from "node:crypto";
import type { SavedCard } from "@quorvel/contract";
import { now, type Person } from "../people/person";

/**
 * The bank's pages need an https address, and the sandbox has none. So the host is made up, and the
 * browser application opens the sandbox's own "/bank/…" instead.
 */
const ORIGIN = "https://bank.quorvel.example";

export type Payment = {
  id: string;
  payer: Person;
  /** What is paid for, as the page shows it. */
  purpose: string;
  amountKop: number;
  /** True when a card is added: then it is always saved. Otherwise the payer chooses. */
  keepsCard: boolean;
  state: "open" | "paid" | "refused" | "cancelled";
  onSettled: (paid: boolean, card: SavedCard | null) => void;
};

type CardDetails = { number: string; expires: string };

const brandOf = (number: string) =>
  number.startsWith("2") ? "MIR" : number.startsWith("4") ? "VISA" : "MASTERCARD";

/** The acquiring bank: its payment pages, and how many of the next payments it refuses. */
export class Bank {
  private payments = new Map<string, Payment>();
  private failing = 0;

  failNext(times: number) {
    this.failing += times;
  }
  private takeFailure(): boolean {
    if (this.failing === 0) return false;
    this.failing -= 1;
    return true;
  }

  /** Gives the address of the payment page. */
  open(payment: Omit<Payment, "id" | "state">): string {
    const id = randomUUID();
    this.payments.set(id, { ...payment, id, state: "open" });
    return `${ORIGIN}/pay/${id}`;
  }

  find(id: string): Payment | undefined {
    return this.payments.get(id);
  }

  /** Holds an amount on a card that the payer saved earlier, without a page. */
  holdOnSavedCard(payer: Person): boolean {
    return payer.cards.some(({ isDefault }) => isDefault) && !this.takeFailure();
  }

  /** The payer entered a card and confirmed. */
  pay(payment: Payment, details: CardDetails, remember: boolean) {
    if (payment.state !== "open") return;
    const refused = this.takeFailure();
    payment.state = refused ? "refused" : "paid";
    const card = !refused && remember ? saveCard(payment.payer, details) : null;
    payment.onSettled(!refused, card);
  }

  cancel(payment: Payment) {
    if (payment.state !== "open") return;
    payment.state = "cancelled";
    payment.onSettled(false, null);
  }
}

/** Sets a customer's legal notes. With a saved card, they say that the card will be charged. */
export function discloseCards({ me, cards }: Person) {
  const storedCard = cards.length > 0;
  me.disclosures = {
    operatorRole: true,
    fiscalReceipt: true,
    ...me.disclosures,
    storedCard,
    storedCardChargeSavedCard: storedCard,
  };
}

export function saveCard(person: Person, { number, expires }: CardDetails): SavedCard {
  const { cards } = person;
  const panMasked = `${number.slice(0, 6)}******${number.slice(-4)}`;
  const known = cards.find((card) => card.panMasked === panMasked);
  if (known) return known;
  const card = {
    id: randomUUID(),
    panMasked,
    cardType: brandOf(number),
    expDate: expires,
    isDefault: cards.length === 0,
    createdAt: now(),
  };
  cards.push(card);
  discloseCards(person);
  return card;
}

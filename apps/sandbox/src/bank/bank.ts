import { randomUUID } from "node:crypto";
import type { SavedCard } from "@quorvel/contract";
import { now, type Person } from "../people/person";

/**
 * The bank's pages have an https address, which only a reserved host can have here. The browser
 * application shows the sandbox's own "/bank/…" in place of it.
 */
const ORIGIN = "https://bank.quorvel.example";

export type Payment = {
  id: string;
  payer: Person;
  /** What the page says is paid for. */
  purpose: string;
  amountKop: number;
  /** A card binding keeps the card in any case; a payment only when the payer asks for it. */
  keepsCard: boolean;
  state: "open" | "paid" | "refused" | "cancelled";
  onSettled: (paid: boolean, card: SavedCard | null) => void;
};

type CardDetails = { number: string; expires: string };

const brandOf = (number: string) =>
  number.startsWith("2") ? "MIR" : number.startsWith("4") ? "VISA" : "MASTERCARD";

/** The acquiring bank: its payment pages, and whether the next payment goes through. */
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

  /** Gives the address of the page on which to pay. */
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

/** Whoever has a card with the bank is told that it will be charged. */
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

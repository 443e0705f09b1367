import { randomUUID } from "node:crypto";
import {
  type FinalizeAddCardResponse,
  FinalizeAddCardResponseSchema,
  InitAddCardRequestSchema,
  InitAddCardResponseSchema,
  ListCardsResponseSchema,
  SetDefaultCardResponseSchema,
} from "@quorvel/contract";
import { discloseCards } from "../bank/bank";
import { endpoint } from "../http/endpoint";
import { notFound } from "../http/refusal";
import type { Person } from "../people/person";
import type { World } from "../world";

const BINDING_KOP = 100;

export function cardRoutes({ bank }: World) {
  /** The state of each card that is being added, by its request key. */
  const bindings = new Map<string, FinalizeAddCardResponse>();
  const cardOf = ({ cards }: Person, id: string) => {
    const card = cards.find((each) => each.id === id);
    if (!card) throw notFound("Карта не найдена");
    return card;
  };

  return [
    endpoint({
      method: "GET",
      path: "/cards",
      answer: ListCardsResponseSchema,
    }).handle(({ person }) => ({ cards: person.cards, canAddNew: true })),
    endpoint({
      method: "POST",
      path: "/cards/init-add",
      body: InitAddCardRequestSchema,
      answer: InitAddCardResponseSchema,
    }).handle(({ person }) => {
      const requestKey = randomUUID();
      bindings.set(requestKey, { status: "pending" });
      const paymentUrl = bank.open({
        payer: person,
        purpose: "Привязка карты к «Кворвелу»: рубль вернётся сразу",
        amountKop: BINDING_KOP,
        keepsCard: true,
        onSettled: (_, card) =>
          bindings.set(
            requestKey,
            card ? { status: "ready", cardId: card.id } : { status: "failed", reason: "rejected" },
          ),
      });
      return { requestKey, paymentUrl };
    }),
    endpoint({
      method: "POST",
      path: "/cards/:requestKey/finalize",
      answer: FinalizeAddCardResponseSchema,
    }).handle(
      ({ params }) => bindings.get(params.requestKey) ?? { status: "failed", reason: "expired" },
    ),
    endpoint({
      method: "POST",
      path: "/cards/:id/set-default",
      answer: SetDefaultCardResponseSchema,
    }).handle(({ person, params }) => {
      const chosen = cardOf(person, params.id);
      for (const card of person.cards) card.isDefault = card === chosen;
      return { cardId: chosen.id, isDefault: true };
    }),
    endpoint({
      method: "DELETE",
      path: "/cards/:id",
    }).handle(({ person, params }) => {
      const gone = cardOf(person, params.id);
      person.cards = person.cards.filter((card) => card !== gone);
      const [next] = person.cards;
      if (gone.isDefault && next) next.isDefault = true;
      discloseCards(person);
      return {};
    }),
  ];
}

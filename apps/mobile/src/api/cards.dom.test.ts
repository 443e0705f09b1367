/*
 * Deletes a card in two ways that give the app no plain success, a lost answer and a 404, and
 * checks that the list is read again and comes back empty.
 */
import { act, waitFor } from "@testing-library/react";
import { expect, it } from "vitest";
import { answer, ok, render } from "#/testing/hooks";

const { useCards, useDeleteCard } = await import("./cards");

it.each([
  ["although the answer got lost", "drop" as const],
  ["on another phone", { status: 404, body: { code: "NOT_FOUND" } }],
])("a card that was removed %s leaves the list", async (_, reply) => {
  const card = {
    id: "0b0e2f30-0000-4000-8000-000000000001",
    panMasked: "220070******1234",
    cardType: "MIR",
    expDate: "1230",
    isDefault: true,
    createdAt: "2030-01-01T10:00:00Z",
  };
  let cards = [card];
  answer({
    "GET /cards": () => ok({ cards, canAddNew: true }),
    [`DELETE /cards/${card.id}`]: () => {
      cards = [];
      return reply;
    },
  });
  const list = render(useCards);
  const removal = render(useDeleteCard);
  await waitFor(() => expect(list.current.data?.cards).toHaveLength(1));
  // The removal may well reject here, so its error is swallowed. The hook returns the new reading
  // from its error handler, so the list is fresh once this settles.
  await act(() => removal.current.mutateAsync(card.id).catch(() => {}));
  expect(list.current.data?.cards).toEqual([]);
});

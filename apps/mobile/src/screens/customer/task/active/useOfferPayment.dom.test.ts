import { act } from "@testing-library/react";
import { expect, it } from "vitest";
import type { useTask } from "../../../../api/tasks";
import { answer, ok, render } from "../../../../testing/hooks";

const { useOfferPayment } = await import("./useOfferPayment");

const [old, agreed] = [100_000, 120_000];

/** The task costs `prices` at one look after the other. */
function pay(prices: number[]) {
  const refetch = async () => ({ data: { task: { pricePerformerKop: prices.shift() } } });
  const task = { refetch } as unknown as ReturnType<typeof useTask>;
  const payment = render(() => useOfferPayment("1", task));
  act(() => payment.current.open("https://bank.example/", agreed));
  return payment.current.check();
}

it.each([
  ["confirmed", [agreed], "ready"],
  ["confirmed between the questions for the task and for the offer", [old, agreed], "ready"],
  ["refused", [old, old], "failed"],
])("tells that the bank has %s", async (_, prices, outcome) => {
  const offer = { offer: null, lastOutcome: null, canPropose: false, cannotProposeReason: null };
  answer({ "GET /tasks/1/price-offer": () => ok(offer) });
  expect(await pay(prices)).toBe(outcome);
});

/*
 * Runs the payment hook against a fake task whose price can differ at each reading, then checks
 * the outcome of check and the number of dialogs after close.
 */
import { act } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import type { useTask } from "#/api/tasks";
import { NetworkError } from "#/base/errors";
import { answer, ok, render } from "#/testing/hooks";
import { AppDialog } from "#/ui/dialog/dialogStore";

const { useOfferPayment } = await import("./useOfferPayment");

const [old, agreed] = [100_000, 120_000];

/** `prices` are the task's price at each reading. After the last one the network is gone. */
function pay(prices: number[]) {
  const refetch = async () => {
    if (prices.length === 0) throw new NetworkError();
    // Each reading uses up one price, so the list also sets how many readings succeed: [old,
    // agreed] gives the old price before the offer is read and the new one after it.
    return { data: { task: { pricePerformerKop: prices.shift() } } };
  };
  const task = { refetch } as unknown as ReturnType<typeof useTask>;
  const payment = render(() => useOfferPayment("1", task));
  act(() => payment.current.open("https://bank.example/", agreed));
  // Read only after open has set the state: the functions of the earlier render would compare the
  // price with no payment at all.
  return payment.current;
}

it.each([
  ["confirmed", [agreed], "ready"],
  ["confirmed after the task was read and before the offer was", [old, agreed], "ready"],
  ["refused", [old, old], "failed"],
])("tells that the bank has %s", async (_, prices, outcome) => {
  // With no offer left, check can't stop at "pending" and has to read the price a second time.
  const offer = { offer: null, lastOutcome: null, canPropose: false, cannotProposeReason: null };
  answer({ "GET /tasks/1/price-offer": () => ok(offer) });
  expect(await pay(prices).check()).toBe(outcome);
});

// The number counts dialogs. A failed reading leaves the payment unknown and shows none; the old
// price proves it unpaid and shows one.
it.each([
  ["nothing without a network", [], 0],
  ["that the price hasn't changed", [old], 1],
])("a customer who closes the bank's page is told %s", async (_, prices, count) => {
  const alert = vi.spyOn(AppDialog, "alert").mockReset();
  const payment = pay(prices);
  // close returns no promise to wait for, so the async act lets its work finish before the dialogs
  // are counted.
  await act(async () => payment.close("cancel"));
  expect(alert).toHaveBeenCalledTimes(count);
});

/*
 * Compares the exact addresses that the receipt hooks ask for: without filters, with every filter
 * set, and for a second page.
 */
import { expect, it, vi } from "vitest";
import { answer, asked, ok, render } from "#/testing/hooks";

const { useCustomerFiscalReceipts, useCustomerNpdReceipts } = await import("./receipts");

const taskId = "0b0e2f30-0000-4000-8000-000000000001";

it('sends no filter that is set to "all", and the next page\'s cursor unchanged', async () => {
  answer({
    "GET /users/me/fiscal-receipts": ok({ receipts: [], nextCursor: "a+b=" }),
    "GET /users/me/npd-receipts/received": ok({ receipts: [] }),
  });
  render(() => useCustomerFiscalReceipts());
  render(() => useCustomerNpdReceipts());
  const list = render(() => useCustomerFiscalReceipts({ taskId, kind: "refund", period: "30d" }));
  // The cursor is known only once the first page has arrived, so the next page can't be asked for
  // earlier.
  await vi.waitFor(() => expect(list.current.hasNextPage).toBe(true));
  await list.current.fetchNextPage();
  const filters = `taskId=${taskId}&kind=refund&period=30d`;
  // The cursor "a+b=" has to be escaped, as a bare plus in a query may be read as a space. Sorting
  // makes the order of the requests irrelevant.
  expect(asked().sort()).toEqual([
    "GET /users/me/fiscal-receipts",
    `GET /users/me/fiscal-receipts?${filters}`,
    `GET /users/me/fiscal-receipts?${filters}&cursor=a%2Bb%3D`,
    "GET /users/me/npd-receipts/received",
  ]);
});

/*
 * Follows money to the performer: first one payout from the customer's confirmation to its tax
 * receipt, then the monthly statements. The first test depends on its order, since choosing a
 * bank, skipping ahead and confirming the receipt change what the next request finds.
 */
import type { NpdReceiptForPayoutResponse, SettlementStatement } from "@quorvel/contract";
import { expect, test } from "vitest";
import { ANNA, IGOR, TIMUR } from "./seed/people";
import { tellStories } from "./stories";

const { control, as, paper } = tellStories();

test("a payout waits until a bank is chosen, and its receipt until the performer makes it", async () => {
  const { taskId } = await control.addTask({
    customer: ANNA,
    performer: TIMUR,
    status: "pending_review",
  });
  const [anna, timur] = [await as(ANNA), await as(TIMUR)];
  await anna("POST", `/tasks/${taskId}/confirm`, {});
  // Nothing can happen to the payout while no bank is chosen, even when time is skipped.
  expect((await control.skipAhead({ taskId })).happened).toBe(false);

  const choose = (bankId: string) => timur("PATCH", "/payouts/sbp-bank", { bankId });
  expect(await choose("1")).toMatchObject({ body: { code: "SBP_BANK_UNKNOWN" } });
  expect((await choose("100000000002")).status).toBe(200);
  expect((await control.skipAhead({ taskId })).happened).toBe(true);

  const { items } = (await timur("GET", "/payouts/history")).body as {
    items: { payoutId: string }[];
  };
  const path = `/users/me/payouts/${items[0]?.payoutId}/npd-receipt`;
  const receipt = async () =>
    ((await timur("GET", path)).body as NpdReceiptForPayoutResponse).receipt;
  const received = async () =>
    (await anna("GET", `/users/me/npd-receipts/received?taskId=${taskId}`)).body;
  // The performer sees the receipt while it is awaited, but the customer's list stays empty until
  // it is confirmed.
  expect([await receipt(), await received()]).toMatchObject([
    { status: "awaiting_self" },
    { receipts: [] },
  ]);
  expect((await timur("POST", `${path}/confirm-self`, {})).status).toBe(200);
  // The status is no longer awaiting_self, so repeating the confirmation is refused.
  expect((await timur("POST", `${path}/confirm-self`, {})).status).toBe(409);
  expect(await received()).toMatchObject({ receipts: [{ taskId }] });
  // No printUrl was sent with the confirmation, so this opens the document that the sandbox made.
  await paper((await receipt())?.printUrl);
});

test("a past month has one statement, however often it is requested", async () => {
  const igor = await as(IGOR);
  const path = "/users/me/settlement-statements";
  const today = new Date();
  const ask = (monthsBack: number) => {
    // Date.UTC carries a negative month into the year before: in January, one month back is month
    // -1, which is December. Day 1 exists in every month, so the date can't spill over.
    const at = new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth() - monthsBack, 1));
    return igor("POST", path, { year: at.getUTCFullYear(), month: at.getUTCMonth() + 1 });
  };
  expect(await ask(0)).toMatchObject({ status: 409, body: { code: "PERIOD_NOT_CLOSED" } });
  expect(await ask(9)).toMatchObject({ status: 409, body: { code: "NO_PAYOUTS" } });
  const first = await ask(1);
  // Equal bodies include the id, which a second statement would not share.
  expect((await ask(1)).body).toEqual(first.body);
  const { id, grossKop, serviceFeeKop, netKop } = first.body as SettlementStatement;
  expect(Number(grossKop) - Number(serviceFeeKop)).toBe(Number(netKop));
  const { body } = await igor("GET", `${path}/${id}/download`);
  await paper((body as { downloadUrl: string }).downloadUrl);
});

import { afterAll, expect, it } from "vitest";
import { run } from "#/testing/hooks";
import { ANNA, SVETLANA, startTestSandbox } from "#/testing/sandbox";

const { control, signIn, close } = await startTestSandbox();
afterAll(close);

const { useConfirmSelfReceipt } = await import("./npdReceipt");
const { useSelectSbpBank } = await import("./sbpBanks");
const { useRequestSettlementStatement } = await import("./statements");
const { useLknpdBindStart, useLknpdBindVerify, useLknpdRevoke } = await import("./taxCabinet");

const CABINET = "/users/me/self-employed/lknpd";

await signIn(SVETLANA);
await control.changePerson({ phone: SVETLANA, bank: null, cabinetBoundAt: null });

const { taskId } = await control.addTask({
  customer: ANNA,
  performer: SVETLANA,
  status: "completed",
});
const paidAt = "2026-03-05T11:30:00.000Z";
const { payoutId } = await control.changePayout({
  taskId,
  fields: { status: "completed", paidAt },
});

async function bind() {
  // The answer gets lost, but the SMS was sent: its code must still work.
  await control.intercept({ path: `${CABINET}/bind/start`, drop: "after" });
  const { challengeToken } = await run(useLknpdBindStart, undefined);
  const code = { challengeToken, code: "123456", consentAccepted: true } as const;
  return run(useLknpdBindVerify, { ...code, consentOfferVersion: "offer-05-p4.5-v1" });
}

const confirm = `/users/me/payouts/${payoutId}/npd-receipt/confirm-self`;

// The order matters: performers make receipts themselves only until `bind`.
it.each([
  ["POST", confirm, () => run(() => useConfirmSelfReceipt(payoutId), {})],
  ["PATCH", "/payouts/sbp-bank", () => run(useSelectSbpBank, "100000000001")],
  [
    "POST",
    "/users/me/settlement-statements",
    () => run(useRequestSettlementStatement, { year: 2026, month: 3 }),
  ],
  ["POST", `${CABINET}/bind/verify`, bind],
  ["POST", `${CABINET}/revoke`, () => run(useLknpdRevoke, undefined)],
])("%s %s counts as done although both answers got lost", async (method, path, act) => {
  await control.intercept({ method, path, drop: "after", times: 2 });
  await expect(act()).resolves.toBeDefined();
  await control.clearIntercepts();
});

it("a receipt that an earlier tap has marked counts as marked", async () => {
  await expect(run(() => useConfirmSelfReceipt(payoutId), {})).resolves.toBeDefined();
});

it("a bank's choice that never reached the server counts as failed", async () => {
  await control.intercept({ path: "/payouts/sbp-bank", drop: "before", times: 2 });
  await expect(run(useSelectSbpBank, "100000000002")).rejects.toThrow();
});

import { expect, test } from "vitest";
import { TBankCardSchema } from "./acquiring-cards";
import { TBankWebhookSchema } from "./acquiring-notifications";
import { TBankInitRequestSchema, TBankPaymentResponseSchema } from "./acquiring-payments";

const id = "0b7c1a52-93de-4f7a-8c11-2f6d5e4a9b30";
const init = {
  TerminalKey: "terminal",
  Amount: 150000,
  OrderId: id,
  Token: "signature",
  PayType: "T",
  NotificationURL: "https://api.quorvel.example/bank",
};
const answer = {
  Success: true,
  ErrorCode: "0",
  TerminalKey: "terminal",
  Status: "NEW",
  OrderId: id,
};

test.each([
  [150000, 150000n],
  ["150000", 150000n],
  ["9007199254740993", 9007199254740993n],
  [0, null],
  ["-1", null],
  [12.5, null],
  ["12.5", null],
  ["", null],
  ["0x10", null],
  [true, null],
  [null, null],
  [undefined, null],
])("an amount to pay of %j is read as %s", (Amount, read) => {
  expect(TBankInitRequestSchema.safeParse({ ...init, Amount }).data?.Amount ?? null).toBe(read);
});

test("an answer's amount may be missing, zero or negative", () => {
  const read = (more: object) => TBankPaymentResponseSchema.parse({ ...answer, ...more }).Amount;
  expect([read({}), read({ Amount: 0 }), read({ Amount: "-5" })]).toEqual([undefined, 0n, -5n]);
});

test.each([
  [17, 17],
  ["17", 17],
  ["", 0],
  ["card", null],
  [null, null],
  [undefined, null],
])("a saved card's number of %j is read as %s", (CardId, read) => {
  const card = { CardId, Pan: "430000******0777", Status: "A" };
  expect(TBankCardSchema.safeParse(card).data?.CardId ?? null).toBe(read);
});

const keys = (count: number) =>
  Object.fromEntries(Array.from({ length: count }, (_, index) => [`key${index}`, "value"]));
const refused = "DATA: max 99 keys; key ≤20, value ≤100";

test.each([
  ["nothing", {}, []],
  ["99 keys", keys(99), []],
  ["100 keys", keys(100), [refused]],
  ["a long key", { ["k".repeat(21)]: "" }, [refused]],
  ["a long value", { key: "v".repeat(101) }, [refused]],
  ["a number", { key: 1 }, ["Invalid input: expected string, received number"]],
])("a payment's further details with %s", (_, DATA, messages) => {
  const issues = TBankInitRequestSchema.safeParse({ ...init, DATA }).error?.issues ?? [];
  expect(issues.map((issue) => issue.message)).toEqual(messages);
});

const payment = { ...answer, Status: "CONFIRMED", PaymentId: "7", Amount: 100, Token: "signature" };
const { OrderId, ...unordered } = payment;
const binding = { CustomerKey: id, RequestKey: "binding" };

test.each([
  ["a payment", payment, { ...payment, Amount: 100n }],
  ["a payment of a bound card", { ...payment, ...binding }, { ...payment, Amount: 100n }],
  [
    "a card binding",
    { ...unordered, ...binding, CardId: "17" },
    {
      Success: true,
      ErrorCode: "0",
      TerminalKey: "terminal",
      Status: "CONFIRMED",
      Token: "signature",
      ...binding,
      CardId: 17,
    },
  ],
  ["a payment with an unreadable amount", { ...payment, Amount: "1.5" }, undefined],
])("the bank's notification about %s", (_, body, read) => {
  expect(TBankWebhookSchema.safeParse(body).data).toEqual(read);
});

test("a notification that fits neither kind gets the errors of both", () => {
  const body = { ...unordered, CustomerKey: "customer", RequestKey: "binding" };
  const { error } = TBankWebhookSchema.safeParse(body);
  expect(error?.issues.map(({ path, message }) => `${path}: ${message}`)).toEqual([
    "OrderId: Invalid input: expected string, received undefined",
    "CustomerKey: Invalid GUID",
  ]);
});

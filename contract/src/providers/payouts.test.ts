import { expect, test } from "vitest";
import { TBankReceiptSchema } from "./payout-receipts";
import {
  TBankCreatePaymentRegistryResultResponseSchema,
  TBankPayPaymentRegistryResultResponseSchema,
} from "./payout-registries";

const wrongLink = "receiptUrl должен использовать http или https scheme";

test.each([
  ["https://npd.example/receipt/1", []],
  ["HTTP://npd.example/receipt/1", []],
  ["ftp://npd.example/receipt/1", [wrongLink]],
  ["javascript:alert(1)", [wrongLink]],
  ["receipt/1", ["Invalid URL", wrongLink]],
])("the link %s to a tax receipt", (receiptUrl, messages) => {
  const { error } = TBankReceiptSchema.safeParse({
    recipientId: "r1",
    documentNumber: "1",
    receiptId: "1",
    receiptUrl,
    createdAt: "2026-05-01T10:00:00.123Z",
    amount: "1500.00",
    incomeType: "FROM_LEGAL_ENTITY",
  });
  expect((error?.issues ?? []).map((issue) => issue.message)).toEqual(messages);
});

test.each([
  [{ status: "QUEUED", paymentRegistryId: 5 }, { status: "QUEUED" }],
  [
    { status: "CREATED", paymentRegistryId: 5 },
    { status: "CREATED", paymentRegistryId: 5 },
  ],
  [{ status: "CREATED" }, undefined],
  [{ status: "CREATED", paymentRegistryId: "5" }, undefined],
  [{ status: "ACCEPTED", paymentRegistryId: 5 }, undefined],
])("the outcome %j of creating a registry", (body, read) => {
  expect(TBankCreatePaymentRegistryResultResponseSchema.safeParse(body).data).toEqual(read);
});

test("the outcome of paying a registry keeps whatever the bank adds", () => {
  const outcome = {
    correlationId: "0b7c1a52-93de-4f7a-8c11-2f6d5e4a9b30",
    status: "ERROR",
    errors: [{ code: "NO_MONEY" }],
  };
  expect(TBankPayPaymentRegistryResultResponseSchema.parse(outcome)).toEqual(outcome);
});

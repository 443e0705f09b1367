import { afterEach, expect, test, vi } from "vitest";
import { FermaPaymentItemSchema } from "./cash-register";
import { FermaDeviceSchema, isOfdReceiptUrl } from "./cash-register-status";

const tooFine = "сумма Ferma: не более двух знаков после запятой";

test.each([
  [0, []],
  [1500, []],
  [0.1 + 0.2, []],
  [1234567.89, []],
  [0.125, [tooFine]],
  [Number.POSITIVE_INFINITY, [tooFine]],
  [-1, ["Too small: expected number to be >=0"]],
  ["15.00", ["Invalid input: expected number, received string"]],
])("the sum %j on a receipt", (Sum, messages) => {
  const issues = FermaPaymentItemSchema.safeParse({ PaymentType: 0, Sum }).error?.issues ?? [];
  expect(issues.map((issue) => issue.message)).toEqual(messages);
});

afterEach(() => {
  vi.unstubAllEnvs();
});

test.each([
  ["https://receipts.example/1", true],
  ["https://Check.Receipts.example/1", true],
  ["http://receipts.example/1", false],
  ["https://myreceipts.example/1", false],
  ["https://receipts.example.evil.example/1", false],
  ["https://receipts.example@evil.example/1", false],
  ["receipts.example/1", false],
])("whether %s leads to a receipt at the operator", (url, valid) => {
  vi.stubEnv("OFD_RECEIPT_DOMAIN", "receipts.example");
  expect(isOfdReceiptUrl(url)).toBe(valid);
  const { error } = FermaDeviceSchema.safeParse({ OfdReceiptUrl: url });
  expect((error?.issues ?? []).map((issue) => issue.message)).toEqual(
    valid ? [] : ["OfdReceiptUrl: ожидается https-ссылка на *.receipts.example"],
  );
});

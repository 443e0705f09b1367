import { expect, test } from "vitest";
import { MonetaAccountStatementResponseSchema } from "./moneta-accounts";
import {
  MonetaAccountNotificationSchema,
  MonetaCheckRequestSchema,
  MonetaPayNotificationSchema,
} from "./moneta-notifications";
import {
  MonetaAccountIdSchema,
  MonetaAmountSchema,
  MonetaOperationDetailsResponseSchema,
  MonetaOperationInfoSchema,
} from "./moneta-operations";
import { MonetaGetNextStepResponseSchema } from "./moneta-sbp";

const attribute = { key: "PARENTID", value: "7" };
const record = { date: "2026-05-01", creditAmount: 905, note: "kept" };
const field = { "attribute-name": "SECUREDFIELD:np_32", enum: [{ id: 1 }] };

test.each([
  [
    "one attribute",
    MonetaOperationDetailsResponseSchema,
    { attribute },
    { attribute: [attribute] },
  ],
  [
    "one attribute of the operation inside",
    MonetaOperationDetailsResponseSchema,
    { operation: { attribute } },
    { operation: { attribute: [attribute] } },
  ],
  ["no attributes", MonetaOperationDetailsResponseSchema, {}, {}],
  [
    "a list of attributes",
    MonetaOperationDetailsResponseSchema,
    { attribute: [attribute, attribute] },
    { attribute: [attribute, attribute] },
  ],
  [
    "an attribute that is none",
    MonetaOperationDetailsResponseSchema,
    { attribute: "7" },
    undefined,
  ],
  ["one attribute to send", MonetaOperationInfoSchema, { attribute }, undefined],
  [
    "one line of a statement",
    MonetaAccountStatementResponseSchema,
    { orders: record },
    { orders: [record] },
  ],
  [
    "one field to fill in next",
    MonetaGetNextStepResponseSchema,
    { fields: { field } },
    { fields: { field } },
  ],
])("%s outside a list", (_, schema, body, read) => {
  expect(schema.safeParse(body).data).toStrictEqual(read);
});

test.each([
  ["41", true],
  [41, true],
  ["", false],
  [0, false],
  [1.5, false],
])("an account named %j", (account, valid) => {
  expect(MonetaAccountIdSchema.safeParse(account).success).toBe(valid);
});

test.each(["100", "100.5", "100,50", "-100.50", "100.500"])(
  "the amount %s can't be sent",
  (sum) => {
    const issues = MonetaAmountSchema.safeParse(sum).error?.issues ?? [];
    expect(issues.map((issue) => issue.message)).toEqual(['amount: ожидается "123.45"']);
  },
);

const notification = {
  MNT_ID: "1",
  MNT_TRANSACTION_ID: "2",
  MNT_OPERATION_ID: "3",
  MNT_CURRENCY_CODE: "RUB",
  MNT_TEST_MODE: "0",
  MNT_SIGNATURE: "signature",
};

test.each([
  ["a payment", "3450.00", MonetaPayNotificationSchema, {}],
  ["an order", "3450.00", MonetaCheckRequestSchema, { MNT_COMMAND: "CHECK" }],
  ["an account", "905.00", MonetaAccountNotificationSchema, { MNT_COMMAND: "CREDIT" }],
])("the amount in a notification about %s", (_, example, schema, command) => {
  const messages = (MNT_AMOUNT: unknown) =>
    schema
      .safeParse({ ...notification, ...command, MNT_AMOUNT })
      .error?.issues.map((issue) => issue.message) ?? [];
  expect(["100", "100.5", "100.50"].flatMap(messages)).toEqual([]);
  const refusal = `MNT_AMOUNT: ожидается "${example}"`;
  expect(["100.500", "100,5", "-100"].flatMap(messages)).toEqual([refusal, refusal, refusal]);
  expect(messages(100)).toEqual(["Invalid input: expected string, received number"]);
});

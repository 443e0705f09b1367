/*
 * Checks the texts about tax and fee that a performer reads beside a price. One table covers the
 * line about a business customer, including the cases without one; the second test covers the fee
 * hint before and after a task is accepted, and with the tax kind unknown.
 */
import { expect, test } from "vitest";
import { businessCustomerTaxHint, performerFeeHint } from "./priceHints";

test.each([
  ["org", "npd", "Заказчик — организация: налог НПД по этой задаче 6 %."],
  ["org", "ip_other", "Заказчик — организация."],
  ["ip", null, "Заказчик — ИП."],
  ["individual", "npd", null],
  [undefined, "npd", null],
] as const)("a task of %s for the tax kind %s says %s", (customer, taxKind, hint) => {
  expect(businessCustomerTaxHint(customer, taxKind)).toBe(hint);
});

test("the fee hint names the tax that depends on the customer, and the price of an accepted task", () => {
  // The rate depends on the customer alone: "org" gives 6 and "individual" gives 4. Passing
  // `gross` switches to the wording that names the price.
  const fee = { taxKind: "npd", feeRate: 10 } as const;
  expect(performerFeeHint({ ...fee, customer: "org" })).toBe(
    "Удерживается только сервисный сбор 10%. Налог НПД (6%) вы платите сами в «Мой налог».",
  );
  expect(performerFeeHint({ ...fee, customer: "individual", gross: "1 500" })).toBe(
    "Цена задачи 1 500 ₽, из неё удерживается только 10% сервисный сбор. Налог НПД (4%) вы платите сами в «Мой налог».",
  );
  expect(performerFeeHint({ ...fee, taxKind: undefined, customer: undefined })).toContain(
    "Налоги вы платите сами.",
  );
});

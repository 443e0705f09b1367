import { expect, test } from "vitest";
import { formatExpDate, groupPan, paymentSystemOf } from "./savedCard";

test.each([
  ["220070******1234", "2200 70** **** 1234"],
  ["1234 5678", "1234 5678"],
  ["2200 70******1234 567", "2200 70** **** 1234 567"],
  ["**12 34", "**12 34"],
])("the number %s reads %s", (masked, grouped) => expect(groupPan(masked)).toBe(grouped));

test.each([
  ["0130", "01/30"],
  ["1330", "1330"],
  ["01/30", "01/30"],
  [null, null],
])("the expiry date %s reads %s", (stored, shown) => expect(formatExpDate(stored)).toBe(shown));

test.each([
  ["VISA Classic", "visa"],
  ["MC", "mastercard"],
  ["MIR", "mir"],
  ["Мир", "mir"],
  ["emirates", null],
  ["Visa / Mastercard", null],
  [null, null],
])("%s is of %s", (brand, system) => expect(paymentSystemOf(brand)).toBe(system));

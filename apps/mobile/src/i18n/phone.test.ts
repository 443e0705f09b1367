import { expect, it } from "vitest";
import {
  editPhoneDigits,
  formatBackendPhone,
  formatPhoneMask,
  isPhoneComplete,
  normalizePhoneDigits,
  toBackendPhone,
  wholePhoneDigits,
} from "./phone";

it.each([
  ["8 (912) 345-67-89", "9123456789"],
  ["+7 912 345 67 89", "9123456789"],
  ["71234567890123", "1234567890"],
  ["9123456789012", "9123456789"],
  ["89123", "89123"],
  ["нет", ""],
])("reads %s as %s", (text, digits) => {
  expect(normalizePhoneDigits(text)).toBe(digits);
});

it.each([
  ["", ""],
  ["9", "+7 (9"],
  ["912", "+7 (912"],
  ["9123", "+7 (912) 3"],
  ["9123456", "+7 (912) 345-6"],
  ["912345678", "+7 (912) 345-67-8"],
  ["91234567890", "+7 (912) 345-67-89"],
])("shows %s as %s", (digits, mask) => {
  expect(formatPhoneMask(digits)).toBe(mask);
});

it.each([
  ["typing into an empty field", "", "9", "9"],
  ["pasting a whole number", "", "89123456789", "9123456789"],
  ["typing on", "912", "+7 (9123", "9123"],
  ["typing past the end", "9123456789", "+7 (912) 345-67-890", "9123456789"],
  [
    "typing a whole number after the mask's own prefix",
    "8912345678",
    "+7 (891) 234-56-789",
    "9123456789",
  ],
  ["a digit too many after an area code", "8431234567", "+7 (843) 123-45-678", "8431234567"],
  ["deleting the last digit", "9123", "+7 (912) ", "912"],
  ["deleting the blank: the digit before it goes", "912345", "+7 (912)345", "91345"],
  ["deleting a hyphen", "9123456", "+7 (912) 3456", "912346"],
  ["deleting the bracket after the code", "912345", "+7 912) 345", "912345"],
  ["another country", "912", "+3 (912", "912"],
  ["deleting the plus of a part", "912", "7 (912", "7912"],
  ["deleting the plus of a whole number", "9123456789", "7 (912) 345-67-89", "9123456789"],
  ["clearing the field", "912", "", ""],
])("edits: %s", (_, previous, text, digits) => {
  expect(editPhoneDigits(previous, text)).toBe(digits);
});

it.each([
  ["+79000000001", "9000000001"],
  ["79000000001", "9000000001"],
  ["8 (900) 000-00-01", "9000000001"],
  ["9000000001", "9000000001"],
  ["+7 843 123-45-67", "8431234567"],
  ["+7 900 000-00-0", null],
  ["8900000000", null],
  ["", null],
])("takes %s for the whole number %s", (text, digits) => {
  expect(wholePhoneDigits(text)).toBe(digits);
});

it("sends and shows a complete number", () => {
  expect(["912345678", "9123456789", "91234567890"].map(isPhoneComplete)).toEqual([
    false,
    true,
    false,
  ]);
  expect(toBackendPhone("9123456789")).toBe("+79123456789");
  expect(formatBackendPhone("+79123456789")).toBe("+7 (912) 345-67-89");
});

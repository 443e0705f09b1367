/*
 * Checks how a button's look depends on the buttons beside it, and where a row of buttons turns
 * into a stack.
 */
import { expect, test } from "vitest";
import { buttonsAreStacked, dialogButtonVariant } from "./buttons";
import type { AppDialogButton } from "./dialogStore";

const cancel: AppDialogButton = { style: "cancel" };
const destroy: AppDialogButton = { style: "destructive" };

// Looks are listed in the order of the buttons. Cancel buttons don't count as choices: beside one,
// a single plain button stays primary, but two plain ones both become secondary.
test.each<[string, AppDialogButton[], string[]]>([
  ["one way to go on", [{}], ["primary"]],
  ["a confirmation", [cancel, {}], ["secondary", "primary"]],
  ["a dangerous one", [cancel, destroy], ["secondary", "danger"]],
  ["equal choices", [{}, {}, cancel], ["secondary", "secondary", "secondary"]],
  ["a harmless choice beside a dangerous one", [{}, destroy], ["secondary", "danger"]],
  ["a look of its own", [{ style: "destructive", variant: "ghost" }, {}], ["ghost", "secondary"]],
])("%s", (_, buttons, looks) => {
  expect(buttons.map((button) => dialogButtonVariant(button, buttons))).toEqual(looks);
});

// The first row sits exactly on the limits for all three values; each other row breaks just one of
// them.
test.each([
  [2, 360, 1.2, false],
  [3, 430, 1, true],
  [2, 359, 1, true],
  [1, 390, 1.21, true],
])("%i buttons in a window %i wide with letters %f as large", (count, width, scale, stacked) => {
  expect(buttonsAreStacked(count, width, scale)).toBe(stacked);
});

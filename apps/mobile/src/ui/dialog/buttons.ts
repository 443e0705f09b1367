import type { ButtonVariant } from "../kit/Button";
import type { AppDialogButton } from "./dialogStore";

export function dialogButtonVariant(
  button: AppDialogButton,
  all: readonly AppDialogButton[],
): ButtonVariant {
  if (button.variant) return button.variant;
  if (button.style === "destructive") return "danger";
  if (button.style === "cancel") return "secondary";
  // Among several equal choices none stands out.
  const choices = all.filter(({ style }) => style !== "cancel");
  return choices.length > 1 ? "secondary" : "primary";
}

/** Whether the buttons stand below each other instead of side by side. */
export const buttonsAreStacked = (count: number, windowWidth: number, fontScale: number): boolean =>
  count > 2 || windowWidth < 360 || fontScale > 1.2;

/** In letters. A longer word doesn't fit into a button that shares its row. */
const LONG_WORD = 15;

export const isWideLabel = ({ text = "" }: AppDialogButton): boolean =>
  text.split(" ").some((word) => word.length >= LONG_WORD);

import { AccessibilityInfo, type View } from "react-native";

/** Moves a screen reader, and in a browser the keyboard, to the view that a tap has scrolled to. */
export function moveFocus(view: View): void {
  AccessibilityInfo.sendAccessibilityEvent(view, "focus");
}

/** Phones move the focus themselves when the screen changes. */
export function useScreenFocus(_isShown: boolean): void {}

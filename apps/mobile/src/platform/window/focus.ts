import { AccessibilityInfo, type View } from "react-native";

/** Leads a screen reader, and in a browser the keyboard, to what a tap has scrolled to. */
export function moveFocus(view: View): void {
  AccessibilityInfo.sendAccessibilityEvent(view, "focus");
}

/** Phones find their way by themselves when the screen changes. */
export function useScreenFocus(_isShown: boolean): void {}

import { AccessibilityInfo } from "react-native";

/** Has a screen reader say something that stands elsewhere on the screen. */
export const announce = (text: string): void =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });

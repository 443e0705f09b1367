import { AccessibilityInfo } from "react-native";

let reduced = false;
const note = (isReduced: boolean) => {
  reduced = isReduced;
};
void AccessibilityInfo.isReduceMotionEnabled().then(note);
AccessibilityInfo.addEventListener("reduceMotionChanged", note);

/** How long a movement takes: no time for users who asked the system for less of it. */
export const motionTime = (milliseconds: number): number => (reduced ? 0 : milliseconds);

import { AccessibilityInfo, Animated, Platform } from "react-native";

let reduced = false;
const note = (isReduced: boolean) => {
  reduced = isReduced;
};
void AccessibilityInfo.isReduceMotionEnabled().then(note);
AccessibilityInfo.addEventListener("reduceMotionChanged", note);

type Movement = Pick<Animated.TimingAnimationConfig, "duration" | "easing"> & { toValue: number };

/** Like `Animated.timing`, but takes no time for users who asked the system for less movement. */
export const movement = (value: Animated.Value, { duration, ...rest }: Movement) =>
  Animated.timing(value, {
    ...rest,
    duration: reduced ? 0 : duration,
    useNativeDriver: Platform.OS !== "web",
  });

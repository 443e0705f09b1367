import { AccessibilityInfo, Animated, LayoutAnimation, Platform } from "react-native";

let reduced = false;
const note = (isReduced: boolean) => {
  reduced = isReduced;
};
void AccessibilityInfo.isReduceMotionEnabled().then(note);
AccessibilityInfo.addEventListener("reduceMotionChanged", note);

/** What moves without an end stands still for them. */
export const isMotionReduced = (): boolean => reduced;

type Movement = Pick<Animated.TimingAnimationConfig, "duration" | "easing"> & { toValue: number };

/** Like `Animated.timing`, but takes no time for users who asked the system for less movement. */
export const movement = (value: Animated.Value, { duration, ...rest }: Movement) =>
  Animated.timing(value, {
    ...rest,
    duration: reduced ? 0 : duration,
    useNativeDriver: Platform.OS !== "web",
  });

const fading = {
  type: LayoutAnimation.Types.easeInEaseOut,
  property: LayoutAnimation.Properties.opacity,
} as const;

/** What the next change adds or takes away fades, and the rest glides to its new place. */
export function animateNextLayout(): void {
  if (reduced) return;
  LayoutAnimation.configureNext({
    duration: 300,
    create: fading,
    delete: fading,
    update: { type: LayoutAnimation.Types.easeInEaseOut },
  });
}

import { AccessibilityInfo, Animated, LayoutAnimation, Platform } from "react-native";

let reduced = false;
const note = (isReduced: boolean) => {
  reduced = isReduced;
};
void AccessibilityInfo.isReduceMotionEnabled().then(note);
AccessibilityInfo.addEventListener("reduceMotionChanged", note);

/** Whether the user asked the system for less movement. Endless animations stand still then. */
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

/** Animates the next change of layout: views that come or go fade, the others glide. */
export function animateNextLayout(): void {
  if (reduced) return;
  LayoutAnimation.configureNext({
    duration: 300,
    create: fading,
    delete: fading,
    update: { type: LayoutAnimation.Types.easeInEaseOut },
  });
}

import type { Ref } from "react";
import {
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewRef,
  useReanimatedKeyboardAnimation,
} from "react-native-keyboard-controller";
import Animated, { useAnimatedStyle } from "react-native-reanimated";
import type { KeyboardFollowerProps, KeyboardScrollViewProps } from "./keyboard.types";

/** Stands around the application once; the two views below need it. */
export { KeyboardProvider } from "react-native-keyboard-controller";

/** Scrolls the focused field into the space that the keyboard leaves. */
export function KeyboardScrollView({ ref, ...rest }: KeyboardScrollViewProps) {
  return <KeyboardAwareScrollView {...rest} ref={ref as Ref<KeyboardAwareScrollViewRef>} />;
}

export function KeyboardFollower({ layout, style, children }: KeyboardFollowerProps) {
  const { height, progress } = useReanimatedKeyboardAnimation();
  // The library counts the height upwards from the bottom edge: 0 to -300.
  const animated = useAnimatedStyle(() => layout(-height.value, progress.value));
  return <Animated.View style={[style, animated]}>{children}</Animated.View>;
}

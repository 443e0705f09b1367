import { useState } from "react";
import { StyleSheet, View, type ViewStyle } from "react-native";
import { isMotionReduced } from "./motion";
import { PULSE, PULSE_MS, type PulseProps, RESTING } from "./pulse.types";

const at = (end: 0 | 1) => ({
  opacity: PULSE.opacity[end],
  transform: `scale(${PULSE.scale[end]})`,
});

/** The browser runs this animation by itself. React Native's types don't know these properties. */
const { moving } = StyleSheet.create({
  moving: {
    animationKeyframes: [{ "0%": at(0), "100%": at(1) }],
    animationDuration: `${PULSE_MS}ms`,
    animationIterationCount: "infinite",
  } as ViewStyle,
});

export function Pulse({ style }: PulseProps) {
  const [still] = useState(isMotionReduced);
  return <View style={[style, still ? RESTING : moving]} />;
}

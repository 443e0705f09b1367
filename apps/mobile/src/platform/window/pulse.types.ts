import type { StyleProp, ViewStyle } from "react-native";

/** A shape that grows and fades, again and again, for as long as it is shown. */
export type PulseProps = { style: StyleProp<ViewStyle> };

export const PULSE_MS = 2_000;
export const PULSE = { scale: [0.3, 1.6], opacity: [0.8, 0] } as const;
/** For users who asked the system for less movement. */
export const RESTING = { opacity: 0.5 };

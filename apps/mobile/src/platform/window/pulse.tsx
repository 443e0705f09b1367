import { useEffect, useState } from "react";
import { Animated } from "react-native";
import { isMotionReduced } from "./motion";
import { PULSE, PULSE_MS, type PulseProps, RESTING } from "./pulse.types";

export function Pulse({ style }: PulseProps) {
  const [progress] = useState(() => new Animated.Value(0));
  const [still] = useState(isMotionReduced);
  useEffect(() => {
    if (still) return undefined;
    const run = { toValue: 1, duration: PULSE_MS, useNativeDriver: true };
    const pulse = Animated.loop(Animated.timing(progress, run));
    pulse.start();
    return () => pulse.stop();
  }, [progress, still]);

  const from = (range: readonly [number, number]) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [...range] });
  const moving = { opacity: from(PULSE.opacity), transform: [{ scale: from(PULSE.scale) }] };
  return <Animated.View style={[style, still ? RESTING : moving]} />;
}

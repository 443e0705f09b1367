import { useEffect, useState } from "react";
import { Animated, Easing } from "react-native";
import { movement } from "#/platform/window/motion";

/** Moves from 0 to 1 once, when the caller's component appears. */
export function useEntrance(duration = 180): Animated.Value {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const easing = Easing.out(Easing.quad);
    const entrance = movement(progress, { toValue: 1, duration, easing });
    entrance.start();
    return () => entrance.stop();
  }, [progress, duration]);
  return progress;
}

import { useEffect, useState } from "react";
import { Animated, Easing, Platform } from "react-native";
import { motionTime } from "../../platform/motion";

/** Runs from 0 to 1 once, from the first frame of the component that asks. */
export function useEntrance(duration = 180): Animated.Value {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const entrance = Animated.timing(progress, {
      toValue: 1,
      duration: motionTime(duration),
      easing: Easing.out(Easing.quad),
      useNativeDriver: Platform.OS !== "web",
    });
    entrance.start();
    return () => entrance.stop();
  }, [progress, duration]);
  return progress;
}

import { useEffect, useRef } from "react";
import type { ScrollView } from "react-native";

/**
 * Scrolls to the end of the screen as soon as the next step stands there: users have their hands
 * full with the passport.
 */
export function useNextInView(isNext: boolean) {
  const scroll = useRef<ScrollView>(null);
  useEffect(() => {
    if (isNext) scroll.current?.scrollToEnd({ animated: true });
  }, [isNext]);
  return scroll;
}

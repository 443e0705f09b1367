import { useEffect, useRef } from "react";
import type { ScrollView } from "react-native";

/** Brings the end of a screen into view as soon as what stands there comes next: both hands are full. */
export function useNextInView(isNext: boolean) {
  const scroll = useRef<ScrollView>(null);
  useEffect(() => {
    if (isNext) scroll.current?.scrollToEnd({ animated: true });
  }, [isNext]);
  return scroll;
}

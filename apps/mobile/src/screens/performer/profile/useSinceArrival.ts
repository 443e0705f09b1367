import { useIsFocused } from "@react-navigation/native";
import { useEffect, useEffectEvent, useState } from "react";

/**
 * What held when the person came to the screen, or as soon as it was known. What they settle there
 * changes it for the next time: the screen doesn't rearrange itself under their finger.
 */
export function useSinceArrival(now: boolean | undefined): boolean {
  const isFocused = useIsFocused();
  const [held, setHeld] = useState(now);
  const arrive = useEffectEvent(() => setHeld(now));
  useEffect(() => {
    if (isFocused) arrive();
  }, [isFocused]);
  useEffect(() => setHeld((before) => before ?? now), [now]);
  return held ?? false;
}

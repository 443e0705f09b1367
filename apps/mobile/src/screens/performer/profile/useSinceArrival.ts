import { useIsFocused } from "@react-navigation/native";
import { useEffect, useEffectEvent, useState } from "react";

/**
 * `now` as it was when the user came to the screen, or when it first became known. It changes only
 * with the next visit, so that the screen doesn't rearrange itself while it is being used.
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

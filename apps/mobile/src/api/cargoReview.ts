import { focusManager, onlineManager, useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent } from "react";
import { cargoReviewKeys } from "./keys";
import { useIsShown } from "./screenShown";

const INTERVAL_MS = 30_000;

/**
 * Reads again what a review may have changed: when the user comes to the screen or back to the
 * application, when the network is back, and from time to time while a review is `active`.
 */
export function useCargoReviewRefresh(active: boolean): void {
  const cache = useQueryClient();
  const isShown = useIsShown();
  const readAgain = useEffectEvent(() => {
    if (!focusManager.isFocused() || !onlineManager.isOnline()) return;
    for (const queryKey of cargoReviewKeys) {
      // An answer that is on its way is new enough.
      void cache.invalidateQueries({ queryKey }, { cancelRefetch: false });
    }
  });
  const tick = useEffectEvent(() => active && readAgain());

  useEffect(() => {
    if (!isShown) return undefined;
    readAgain();
    const stopFocus = focusManager.subscribe(() => readAgain());
    const stopOnline = onlineManager.subscribe(() => readAgain());
    const timer = setInterval(() => tick(), INTERVAL_MS);
    return () => {
      stopFocus();
      stopOnline();
      clearInterval(timer);
    };
  }, [isShown]);
}

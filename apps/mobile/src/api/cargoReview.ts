import { focusManager, onlineManager, useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent } from "react";
import { POLL_MS } from "./freshness";
import { cargoReviewKeys } from "./keys";
import { readAgain } from "./request/refresh";
import { useIsShown } from "./request/screenShown";

/**
 * Reads again what a review may have changed: when the user comes to the screen or back to the
 * application, when the network is back, and from time to time while a review is `active`.
 */
export function useCargoReviewRefresh(active: boolean): void {
  const cache = useQueryClient();
  const isShown = useIsShown();
  const look = useEffectEvent(() => {
    if (!focusManager.isFocused() || !onlineManager.isOnline()) return;
    readAgain(cache, cargoReviewKeys);
  });
  const tick = useEffectEvent(() => active && look());

  useEffect(() => {
    if (!isShown) return undefined;
    look();
    const stopFocus = focusManager.subscribe(() => look());
    const stopOnline = onlineManager.subscribe(() => look());
    const timer = setInterval(() => tick(), POLL_MS.staff);
    return () => {
      stopFocus();
      stopOnline();
      clearInterval(timer);
    };
  }, [isShown]);
}

import { useFocusEffect } from "@react-navigation/native";
import { type QueryKey, useQueryClient } from "@tanstack/react-query";
import { useCallback } from "react";

/** Reads something again each time the user comes back to the screen that shows it. */
export function useOutdatedOnFocus(queryKey: QueryKey): void {
  const cache = useQueryClient();
  const name = JSON.stringify(queryKey);
  // The library runs an effect anew whenever it gets another function.
  useFocusEffect(
    useCallback(() => {
      // An answer that is on its way is new enough.
      void cache.invalidateQueries({ queryKey: JSON.parse(name) }, { cancelRefetch: false });
    }, [cache, name]),
  );
}

import { useFocusEffect } from "@react-navigation/native";
import { type QueryKey, useQueryClient } from "@tanstack/react-query";
import { useCallback } from "react";

/** Reads things again each time the user comes back to the screen that shows them. */
export function useOutdatedOnFocus(...queryKeys: QueryKey[]): void {
  const cache = useQueryClient();
  const names = JSON.stringify(queryKeys);
  // The library runs an effect anew whenever it gets another function.
  useFocusEffect(
    useCallback(() => {
      for (const queryKey of JSON.parse(names) as QueryKey[]) {
        // An answer that is on its way is new enough.
        void cache.invalidateQueries({ queryKey }, { cancelRefetch: false });
      }
    }, [cache, names]),
  );
}

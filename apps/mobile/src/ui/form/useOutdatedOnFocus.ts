import { useFocusEffect } from "@react-navigation/native";
import { type QueryKey, useQueryClient } from "@tanstack/react-query";
import { useCallback } from "react";
import { readAgain } from "#/api/request/refresh";

/** Reads things again each time the user comes back to the screen that shows them. */
export function useOutdatedOnFocus(...queryKeys: QueryKey[]): void {
  const cache = useQueryClient();
  const names = JSON.stringify(queryKeys);
  // The library runs an effect anew whenever it gets another function.
  useFocusEffect(
    useCallback(() => readAgain(cache, JSON.parse(names) as QueryKey[]), [cache, names]),
  );
}

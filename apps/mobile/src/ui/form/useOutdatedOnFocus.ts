import { useFocusEffect } from "@react-navigation/native";
import { type QueryKey, useQueryClient } from "@tanstack/react-query";
import { useCallback } from "react";
import { readAgain } from "#/api/request/refresh";

/** Reads the queries again each time the user comes back to the screen. */
export function useOutdatedOnFocus(...queryKeys: QueryKey[]): void {
  const cache = useQueryClient();
  const names = JSON.stringify(queryKeys);
  // `useFocusEffect` runs again whenever it gets another function.
  useFocusEffect(
    useCallback(() => readAgain(cache, JSON.parse(names) as QueryKey[]), [cache, names]),
  );
}

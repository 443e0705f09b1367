import { type Query, useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent } from "react";
import { onBackOnline } from "#/base/connectivity";

/**
 * For a form without retry buttons: repeats failed queries when the server can be reached again,
 * and when the form calls the returned function.
 */
export function useAskAgain(): () => void {
  const cache = useQueryClient();
  const askAgain = () => {
    const hasFailed = ({ state }: Query) => state.status === "error";
    void cache.refetchQueries({ type: "active", predicate: hasFailed }, { cancelRefetch: false });
  };
  const onBack = useEffectEvent(askAgain);
  useEffect(() => onBackOnline(() => onBack()), []);
  return askAgain;
}

import { type Query, useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent } from "react";
import { onBackOnline } from "#/base/connectivity";

/**
 * For a form whose questions have no retry buttons: those that failed are asked again once the
 * marketplace answers, or when the form calls this.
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

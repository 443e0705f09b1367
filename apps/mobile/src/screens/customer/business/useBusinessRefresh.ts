import { useFocusEffect } from "@react-navigation/native";
import { useQueryClient } from "@tanstack/react-query";
import { useCallback } from "react";
import {
  businessConfigKey,
  businessEmailKey,
  businessIdentityKey,
  businessProfileKey,
  identityStatusKey,
  legalDocumentKey,
} from "../../../api/keys";
import { useAuthStore } from "../../../session/session";

const states = [
  businessProfileKey,
  businessConfigKey,
  identityStatusKey,
  businessIdentityKey,
  businessEmailKey,
];

/**
 * Reads anew what the screen stands on, as far as it needs it now: whenever the person comes back to
 * it, and when they ask for it.
 */
export function useBusinessRefresh(): () => void {
  const cache = useQueryClient();
  const read = useCallback(
    (keys: readonly (readonly unknown[])[]) => {
      // An answer that is on its way is new enough.
      for (const queryKey of keys)
        void cache.invalidateQueries({ queryKey }, { cancelRefetch: false });
      void useAuthStore.getState().refreshMe();
    },
    [cache],
  );
  useFocusEffect(useCallback(() => read(states), [read]));
  return () => read([...states, legalDocumentKey("customer_offer")]);
}

import { useQueryClient } from "@tanstack/react-query";
import {
  businessConfigKey,
  businessEmailKey,
  businessIdentityKey,
  businessProfileKey,
  identityStatusKey,
  legalDocumentKey,
} from "#/api/keys";
import { readAgain } from "#/api/request/refresh";
import { useFreshRecord } from "#/screens/shared/profile/useFreshRecord";
import { useAuthStore } from "#/session/session";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";

const states = [
  businessProfileKey,
  businessConfigKey,
  identityStatusKey,
  businessIdentityKey,
  businessEmailKey,
];

/** Reads the screen's data again when the customer returns to it, and when they ask for it. */
export function useBusinessRefresh(): () => void {
  const cache = useQueryClient();
  useOutdatedOnFocus(...states);
  useFreshRecord();
  return () => {
    readAgain(cache, [...states, legalDocumentKey("customer_offer")]);
    void useAuthStore.getState().refreshMe();
  };
}

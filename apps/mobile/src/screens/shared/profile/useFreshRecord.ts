import { useFocusEffect } from "@react-navigation/native";
import { useCallback } from "react";
import { useAuthStore } from "#/session/session";

/** Reloads the user's own record whenever they come back to the screen. */
export function useFreshRecord(): void {
  useFocusEffect(useCallback(() => void useAuthStore.getState().refreshMe(), []));
}

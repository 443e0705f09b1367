import { useFocusEffect } from "@react-navigation/native";
import { useCallback } from "react";
import { useAuthStore } from "#/session/session";

/** Reads the person's own record again each time they come back to the screen that shows it. */
export function useFreshRecord(): void {
  useFocusEffect(useCallback(() => void useAuthStore.getState().refreshMe(), []));
}

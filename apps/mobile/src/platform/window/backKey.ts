import { BackHandler } from "react-native";

/**
 * Calls `handle` when the back key is pressed, before all earlier subscribers; `true` keeps the
 * press from them. Returns the function that unsubscribes.
 */
export function onBackKey(handle: () => boolean): () => void {
  const subscription = BackHandler.addEventListener("hardwareBackPress", handle);
  return () => subscription.remove();
}

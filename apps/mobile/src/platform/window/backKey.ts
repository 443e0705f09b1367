import { BackHandler } from "react-native";

/**
 * Hears the back key before everything that subscribed earlier; `true` keeps it from them.
 * Returns the way to unsubscribe.
 */
export function onBackKey(handle: () => boolean): () => void {
  const subscription = BackHandler.addEventListener("hardwareBackPress", handle);
  return () => subscription.remove();
}

import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useEffectEvent } from "react";
import { system } from "#/platform/system/system";
import { onBackKey } from "#/platform/window/backKey";

/**
 * Gives the back key to a sheet or a page that covers its screen, and on iOS turns off the swipe
 * back. When another screen opens on top, as from a notification, the key belongs to that screen.
 */
export function useBackKey(onPress: () => void): void {
  const screen = useContext(NavigationContext);
  const press = useEffectEvent(() => {
    if (screen && !screen.isFocused()) return false;
    onPress();
    return true;
  });
  // Subscribe only once: dialogs that open later have to get the key first.
  useEffect(() => onBackKey(() => press()), []);
  useEffect(() => {
    if (system.os !== "ios") return undefined;
    screen?.setOptions({ gestureEnabled: false });
    return () => screen?.setOptions({ gestureEnabled: true });
  }, [screen]);
}

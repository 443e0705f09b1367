import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useEffectEvent } from "react";
import { system } from "#/platform/system/system";
import { onBackKey } from "#/platform/window/backKey";

/**
 * Keeps the back key from the screen below a sheet or a page that lies over it, and on iOS the swipe
 * that takes its place. Once a notification has brought another screen over both, the key is that
 * screen's.
 */
export function useBackKey(onPress: () => void): void {
  const screen = useContext(NavigationContext);
  const press = useEffectEvent(() => {
    if (screen && !screen.isFocused()) return false;
    onPress();
    return true;
  });
  // Subscribed once: a dialog that opens later must stay the first to hear the key.
  useEffect(() => onBackKey(() => press()), []);
  useEffect(() => {
    if (system.os !== "ios") return undefined;
    screen?.setOptions({ gestureEnabled: false });
    return () => screen?.setOptions({ gestureEnabled: true });
  }, [screen]);
}

/*
 * Gives a screen one rule for leaving, shared by the returned function and the back key, which is
 * handled only while the screen has focus.
 */
import { useFocusEffect, useNavigation } from "@react-navigation/native";
import { useCallback } from "react";
import { useCurrentMode } from "../../../app/session";
import { MODE_HOME_ROUTE } from "../../../app/stacks/modeHome";
import { onBackKey } from "../../../platform/backKey";

/** Goes back, or to the mode's home when the screen stands alone in its stack. */
export function useBackOrHome(): () => void {
  const navigation = useNavigation();
  const mode = useCurrentMode();
  // The reset replaces the whole stack, so the home becomes its only route. Without a mode the
  // route is "Home".
  const goHome = useCallback(
    () => navigation.reset({ index: 0, routes: [{ name: mode ? MODE_HOME_ROUTE[mode] : "Home" }] }),
    [navigation, mode],
  );
  useFocusEffect(
    useCallback(
      () =>
        onBackKey(() => {
          // False leaves the press unhandled here; true is returned only after `goHome` has run.
          if (navigation.canGoBack()) return false;
          goHome();
          return true;
        }),
      [navigation, goHome],
    ),
  );
  return () => (navigation.canGoBack() ? navigation.goBack() : goHome());
}

import { useIsFocused, useNavigation, useRoute } from "@react-navigation/native";
import { type ComponentType, useLayoutEffect, useState } from "react";
import { ScreenShown } from "#/api/request/screenShown";
import { common } from "#/i18n/ru/common";
import { useScreenFocus } from "#/platform/window/focus";
import { BottomBar } from "#/ui/kit/BottomBar";
import { Button } from "#/ui/kit/Button";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { useGoBack } from "#/ui/kit/useGoBack";
import { LoadFailed } from "#/ui/loaded/LoadFailed";
import type { Route } from "./route";

/**
 * A route whose screen is loaded when it first opens:
 * `screen(() => import("#/screens/auth/OtpScreen"), "OtpScreen")`.
 */
export function screen<Name extends string>(
  load: () => Promise<Record<Name, ComponentType>>,
  name: Name,
  options?: Route["options"],
): Route {
  let loaded: ComponentType | undefined;
  const source: Source = {
    loaded: () => loaded,
    load: async () => {
      loaded = (await load())[name];
      return loaded;
    },
  };
  return { screen: <LoadedScreen source={source} />, load: source.load, options };
}

type Source = { loaded: () => ComponentType | undefined; load: () => Promise<ComponentType> };

// Used instead of React's `lazy`, which would show a spinner for a third of a second every time and
// never try again after a failure.
function LoadedScreen({ source }: { source: Source }) {
  const [Screen, setScreen] = useState(source.loaded);
  const [failed, setFailed] = useState(false);
  const isShown = useIsFocused();
  useScreenFocus(isShown && Screen !== undefined);
  useLayoutEffect(() => {
    if (Screen || failed) return undefined;
    let open = true;
    source.load().then(
      (loaded) => open && setScreen(() => loaded),
      () => open && setFailed(true),
    );
    return () => {
      open = false;
    };
  }, [Screen, failed, source]);

  if (Screen) {
    return (
      <ScreenShown value={isShown}>
        <Screen />
      </ScreenShown>
    );
  }
  if (failed) return <NotThere onRetry={() => setFailed(false)} />;
  return <LoadingIndicator fullScreen />;
}

/** Shown when a screen's code can't be loaded. The screen's own back button is missing as well. */
function NotThere({ onRetry }: { onRetry: () => void }) {
  const navigation = useNavigation();
  const { key } = useRoute();
  const goBack = useGoBack();
  const place = navigation.getState();
  // No back button on a tab, which has the tab bar, or on a stack's first screen.
  const isInner = place?.type === "stack" && place.routes[0]?.key !== key;
  return (
    <>
      <LoadFailed onRetry={onRetry} />
      {isInner && (
        <BottomBar>
          <Button label={common.back} variant="plain" onPress={goBack} />
        </BottomBar>
      )}
    </>
  );
}

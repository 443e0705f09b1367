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

// The library's own lazy components would keep a spinner up for a third of a second every time, and
// never ask again after a failure.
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

/** The way back is the screen's own, so it is missing as well. */
function NotThere({ onRetry }: { onRetry: () => void }) {
  const navigation = useNavigation();
  const { key } = useRoute();
  const goBack = useGoBack();
  const place = navigation.getState();
  // A tab has the others beside it, and behind a stack's first screen is nothing.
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

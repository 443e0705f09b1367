import { type ComponentType, useLayoutEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { ruStrings } from "../../i18n/ruStrings";
import { Button } from "../../ui/kit/Button";
import { LoadingIndicator } from "../../ui/kit/LoadingIndicator";
import { Text } from "../../ui/kit/Text";
import { space } from "../../ui/metrics";
import type { Route } from "./route";

/**
 * A route whose screen is loaded when it first opens:
 * `screen(() => import("../../screens/auth/OtpScreen"), "OtpScreen")`.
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
  return { screen: () => <LoadedScreen source={source} />, options };
}

type Source = { loaded: () => ComponentType | undefined; load: () => Promise<ComponentType> };

// The library's own lazy components would keep a spinner up for a third of a second every time, and
// never ask again after a failure.
function LoadedScreen({ source }: { source: Source }) {
  const [Screen, setScreen] = useState(source.loaded);
  const [failed, setFailed] = useState(false);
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

  if (Screen) return <Screen />;
  if (failed) return <NotLoaded onRetry={() => setFailed(false)} />;
  return <LoadingIndicator fullScreen />;
}

function NotLoaded({ onRetry }: { onRetry: () => void }) {
  return (
    <View style={styles.centred}>
      <Text style={styles.text}>{ruStrings.common.network_error}</Text>
      <Button label={ruStrings.common.retry} variant="secondary" onPress={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { flex: 1, justifyContent: "center", padding: 2 * space.screen, gap: space.block },
  text: { textAlign: "center" },
});

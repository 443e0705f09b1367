import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useTakesTaps } from "#/ui/kit/useTakesTaps";
import { space } from "#/ui/metrics";

/** How long a new screen takes to slide in. */
const COMING_MS = 350;

/**
 * The main buttons of a stage whose screen takes the place of another one by itself. They lie where
 * that screen's buttons were, so for a moment they take no taps: a quick one was meant for those.
 */
export function NextStageBar({ children }: { children: ReactNode }) {
  const takesTaps = useTakesTaps(COMING_MS);
  return (
    <View pointerEvents={takesTaps ? "auto" : "none"} style={styles.bar}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ bar: { gap: space.item } });

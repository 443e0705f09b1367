import { StyleSheet, useWindowDimensions, View } from "react-native";
import { observer } from "#/i18n/ru/mode/observer";
import { BottomBar } from "#/ui/kit/BottomBar";
import { Button } from "#/ui/kit/Button";
import { space } from "#/ui/metrics";
import type { useObserverModeSwitch } from "../useObserverModeSwitch";

type Props = {
  modeSwitch: ReturnType<typeof useObserverModeSwitch>;
  /** Draws plain buttons, because the selected task's card offers the same above. */
  isQuiet: boolean;
};

export function BottomConvertBar({ modeSwitch, isQuiet }: Props) {
  const { switchMode, busy, next } = modeSwitch;
  const { fontScale } = useWindowDimensions();
  // As wide as the longest word; in large type one button stands below the other.
  const half = [styles.half, { flexBasis: 137 * fontScale }];
  return (
    // In a low window the second button has to be scrolled to: the map needs the room.
    <BottomBar most={0.25}>
      <View style={styles.row}>
        <View style={half}>
          <Button
            label={observer.feed.become_earn}
            variant={isQuiet ? "ghost" : "primary"}
            disabled={busy}
            loading={next === "performer"}
            onPress={() => switchMode("performer")}
            fill
            testID="obs-convert-earn"
          />
        </View>
        <View style={half}>
          <Button
            label={observer.feed.become_publish}
            variant="ghost"
            disabled={busy}
            loading={next === "customer"}
            onPress={() => switchMode("customer")}
            fill
            testID="obs-convert-publish"
          />
        </View>
      </View>
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    gap: space.item,
    marginHorizontal: space.row - space.screen,
  },
  half: { flexGrow: 1, minWidth: 0 },
});

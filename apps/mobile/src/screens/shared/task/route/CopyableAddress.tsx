/*
 * Shows the address of a stop as one pressable row and copies it. The line is formatted once per
 * render and then serves the visible text, the screen reader's label and the clipboard, so what is
 * copied is what is seen.
 */
import { StyleSheet } from "react-native";
import { fill } from "#/i18n/fill";
import { task_route } from "#/i18n/ru/task_route";
import { copyText } from "#/platform/system/clipboard";
import { system } from "#/platform/system/system";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { addressLineForDisplay } from "../address";

type Props = {
  seq: number;
  /**
   * The address as the route holds it. It is formatted here, so callers pass it unformatted.
   */
  address: string;
  /** To be read at arm's length. */
  isLarge?: boolean;
};

/** The address of a point. A press copies it, for use in any navigator. */
export function CopyableAddress({ seq, address, isLarge = false }: Props) {
  const { colors } = useTheme();
  const line = addressLineForDisplay(address);
  const copy = async () => {
    // The dialog below has to wait for this: it says that the copying is done, and a copy that
    // failed throws here and never reaches it.
    await copyText(line);
    // Android itself says that the text was copied.
    if (system.os === "ios") {
      AppDialog.alert(task_route.copy_location_done_title, task_route.copy_location_done_body);
    }
  };
  return (
    <Touchable
      aria-label={fill(task_route.copy_location_a11y, { address: line })}
      onPress={() => void copy()}
      testID={`task-route-copy-address-${seq}`}
      style={styles.row}
    >
      <Icon name="map-pin" size={14} color={colors.textPrimary} />
      <Text variant={isLarge ? "cardTitle" : "secondaryStrong"} style={styles.text}>
        {line}
      </Text>
      <Icon name="copy" size={18} color={colors.textSecondary} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: space.item, minHeight: size.touch },
  text: { flex: 1 },
});

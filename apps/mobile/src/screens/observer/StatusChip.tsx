/*
 * Draws a task's status as a small outlined pill, with a dot and a label in the colour that
 * `displayStatus` assigns to it.
 */
import type { ObserverTaskDisplayStatus } from "@quorvel/contract/observer";
import { StyleSheet, View } from "react-native";
import { Text } from "#/ui/kit/Text";
import { radius } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { statusColor, statusLabel } from "./displayStatus";

export function StatusChip({ status }: { status: ObserverTaskDisplayStatus }) {
  const { words } = useTheme();
  // This is the name of a colour, not its value: `completed` gives "success". The border and the
  // dot look it up in `words`, while `Text` takes the name itself.
  const color = statusColor[status];
  return (
    <View style={[styles.chip, { borderColor: words[color] }]}>
      <View style={[styles.dot, { backgroundColor: words[color] }]} />
      <Text variant="badge" color={color} style={styles.label}>
        {statusLabel(status)}
      </Text>
    </View>
  );
}

/**
 * `maxWidth` and the shrinking label make a long text wrap inside the chip.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: "row",
    alignItems: "center",
    gap: 5,
    maxWidth: "100%",
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: radius.full,
    borderWidth: StyleSheet.hairlineWidth,
  },
  dot: { width: 7, height: 7, borderRadius: radius.full },
  label: { flexShrink: 1 },
});

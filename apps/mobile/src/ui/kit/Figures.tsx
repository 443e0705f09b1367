/*
 * Lays out figures in a row that wraps, each a large value above its small label, sharing out the
 * spare width among those on a line.
 */
import { StyleSheet, View } from "react-native";
import { space } from "../metrics";
import type { ColorToken } from "../theme";
import { Text } from "./Text";

/**
 * The label is also the React key, so two figures in one list must not share it.
 */
type Figure = { value: string; label: string; color?: ColorToken };

/** Numbers side by side, each with what it counts. */
export const Figures = ({ figures }: { figures: readonly Figure[] }) => (
  <View style={styles.row}>
    {figures.map(({ value, label, color }) => (
      <View key={label} style={styles.figure}>
        <Text variant="textTitle" color={color}>
          {value}
        </Text>
        <Text variant="label" color="textSecondary">
          {label}
        </Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", columnGap: space.screen, rowGap: space.row },
  figure: { flexGrow: 1, flexShrink: 1 },
});

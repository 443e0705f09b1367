import { StyleSheet, View } from "react-native";
import { space, typography } from "../metrics";
import type { ColorToken } from "../theme";
import { Text } from "./Text";

type Figure = {
  value: string;
  label: string;
  color?: ColorToken;
  /** Another one is what people come for. */
  isLesser?: boolean;
};

/** Numbers side by side, each with what it counts. */
export const Figures = ({ figures }: { figures: readonly Figure[] }) => (
  <View style={styles.row}>
    {figures.map(({ value, label, color, isLesser }) => (
      <View key={label} style={styles.figure}>
        <Text
          variant={isLesser ? "textHeading" : "textTitle"}
          color={color}
          style={isLesser && styles.lesser}
        >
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
  // As high as the others, so that the words below stand in one line.
  lesser: { lineHeight: typography.textTitle.lineHeight },
  figure: { flexGrow: 1, flexShrink: 1 },
});

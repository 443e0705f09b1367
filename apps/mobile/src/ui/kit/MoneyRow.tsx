import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { space } from "../metrics";
import type { ColorToken } from "../theme";
import { CardTitle } from "./CardTitle";
import { Text } from "./Text";
import { useIsNarrow } from "./useIsNarrow";

type Props = {
  title: string;
  /** How far it is, in a `Tag`. */
  state: ReactNode;
  /** When that was, or what the money waits for. */
  text: string;
  textColor?: ColorToken;
  /** What the sum is. */
  label: string;
  sum: string;
  sumColor?: ColorToken;
  /** Nothing was paid or earned in the end. */
  isVoid?: boolean;
};

/** A payment in a list: what for, how far it is, and how much. */
export function MoneyRow(props: Props) {
  const { title, state, text, textColor = "textSecondary" } = props;
  const { label, sum, isVoid = false } = props;
  const sumColor = isVoid ? "textSecondary" : props.sumColor;
  const isNarrow = useIsNarrow();
  return (
    <View style={[styles.row, isNarrow && styles.column]}>
      <View style={!isNarrow && styles.words}>
        <CardTitle lines={3}>{title}</CardTitle>
        <View style={styles.state}>
          {state}
          <Text variant="small" color={textColor} style={styles.text}>
            {text}
          </Text>
        </View>
      </View>
      <View style={isNarrow ? styles.line : styles.sum}>
        <Text variant="small" color={sumColor ?? "textSecondary"}>
          {label}
        </Text>
        <Text variant={isVoid ? "body" : "textHeading"} color={sumColor}>
          {sum}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    gap: space.item,
    paddingVertical: 10,
    paddingHorizontal: space.card,
  },
  column: { flexDirection: "column", gap: space.line },
  words: { flex: 1 },
  state: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: space.line,
    rowGap: 2,
    marginTop: 4,
  },
  text: { flexShrink: 1 },
  // The number stands beside the title, and is read out after its label.
  sum: { flexDirection: "column-reverse", alignItems: "flex-end", justifyContent: "flex-end" },
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "baseline", columnGap: space.item },
});

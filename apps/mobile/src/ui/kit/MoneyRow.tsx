import type { ReactNode } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { space } from "../metrics";
import type { ColorToken } from "../theme";
import { CardTitle } from "./CardTitle";
import { Text } from "./Text";

type Props = {
  title: string;
  /** The payment's state, in a `Tag`. */
  state: ReactNode;
  /** The time of that state, or what the money waits for. */
  text: string;
  textColor?: ColorToken;
  /** Says what the sum means. */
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
  const { fontScale } = useWindowDimensions();
  return (
    <View style={styles.row}>
      <View style={[styles.words, { flexBasis: wordsWidth * fontScale }]}>
        <CardTitle lines={3}>{title}</CardTitle>
        <View style={styles.state}>
          {state}
          <Text variant="small" color={textColor} style={styles.text}>
            {withWholeFigures(text)}
          </Text>
        </View>
      </View>
      <View style={styles.sum}>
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

/** The title's least width. With less room, as in large type, the sum moves below the title. */
const wordsWidth = 130;

/** Keeps a number and the word after it on one line: "24 ч", "5 мар." */
const withWholeFigures = (text: string) => text.replaceAll(/(\d) /g, "$1\u00A0");

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    columnGap: space.item,
    rowGap: space.line,
    paddingVertical: 10,
    paddingHorizontal: space.card,
  },
  words: { flexGrow: 1, flexShrink: 1 },
  state: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: space.line,
    rowGap: 2,
    marginTop: 4,
  },
  text: { flexShrink: 1 },
  // The sum is shown above its label, but screen readers read the label first.
  sum: {
    flexDirection: "column-reverse",
    alignItems: "flex-end",
    justifyContent: "flex-end",
    marginLeft: "auto",
  },
});

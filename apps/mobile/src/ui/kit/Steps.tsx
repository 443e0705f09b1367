import { StyleSheet, View } from "react-native";
import { space } from "../metrics";
import { type ColorToken, useTheme } from "../theme";
import { type State, StateMark } from "./StateMark";
import { Text } from "./Text";

type Step = { state: State; title: string; color?: ColorToken; text?: string };

/** Steps in a column: past, present and future ones. */
export function Steps({ steps }: { steps: readonly Step[] }) {
  const { colors } = useTheme();
  return (
    <View role="list">
      {steps.map(({ state, title, color, text }, at) => {
        const isLast = at === steps.length - 1;
        const isNow = state === "wait" || state === "todo";
        return (
          <View role="listitem" key={title} style={styles.step}>
            <View style={styles.way}>
              <StateMark state={state} side={side} />
              {!isLast && (
                <View
                  style={[
                    styles.line,
                    { backgroundColor: state === "done" ? colors.brandPrimary : colors.border },
                  ]}
                />
              )}
            </View>
            <View style={[styles.words, !isLast && styles.apart]}>
              <Text variant={isNow ? "bodyStrong" : "body"} color={color}>
                {title}
              </Text>
              {text ? (
                <Text variant="label" color="textSecondary">
                  {text}
                </Text>
              ) : null}
            </View>
          </View>
        );
      })}
    </View>
  );
}

const side = 22;

const styles = StyleSheet.create({
  step: { flexDirection: "row", gap: space.row },
  way: { alignItems: "center", width: side },
  line: { flex: 1, width: 2, minHeight: 14, marginVertical: 3, borderRadius: 1 },
  words: { flex: 1, gap: 2 },
  apart: { paddingBottom: space.block },
});

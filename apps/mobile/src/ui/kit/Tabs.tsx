import { StyleSheet, View } from "react-native";
import { size, space } from "../metrics";
import { useTheme } from "../theme";
import { Text } from "./Text";
import { Touchable } from "./Touchable";

type Props<Key extends string> = {
  tabs: readonly { key: Key; label: string; testID?: string }[];
  value: Key;
  onChange: (key: Key) => void;
  /** A tab without a test identifier of its own has this one, a hyphen and its key. */
  testPrefix: string;
};

/** The row below a header that switches between a screen's lists. */
export function Tabs<Key extends string>({ tabs, value, onChange, testPrefix }: Props<Key>) {
  const { colors } = useTheme();
  return (
    <View role="tablist" style={[styles.row, { borderBottomColor: colors.border }]}>
      {tabs.map(({ key, label, testID = `${testPrefix}-${key}` }) => {
        const selected = key === value;
        return (
          <Touchable
            key={key}
            role="tab"
            aria-selected={selected}
            onPress={() => onChange(key)}
            testID={testID}
            style={[styles.tab, selected && { borderBottomColor: colors.brandPrimary }]}
          >
            <Text variant="bodyStrong" color={selected ? "brandPrimary" : "textSecondary"}>
              {label}
            </Text>
          </Touchable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    columnGap: 24,
    paddingHorizontal: space.screen,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  tab: {
    minHeight: size.touch,
    justifyContent: "center",
    borderBottomWidth: 2,
    borderBottomColor: "transparent",
  },
});

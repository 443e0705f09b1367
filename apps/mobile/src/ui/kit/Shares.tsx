import { StyleSheet, View } from "react-native";
import { CategoryPin } from "../map/CategoryPin";
import { categoryStyle } from "../map/categoryStyle";
import { radius, space } from "../metrics";
import { useTheme } from "../theme";
import { Text } from "./Text";

type Share = {
  /** The task category's code. */
  code: string;
  name: string;
  count: number;
};

/** The shares of the task categories, as a bar with a legend. An empty one keeps its height. */
export function Shares({ shares }: { shares: readonly Share[] }) {
  const { colors } = useTheme();
  return (
    <View style={styles.shares}>
      <View aria-hidden style={styles.bar}>
        {shares.length === 0 && <View style={{ flex: 1, backgroundColor: colors.border }} />}
        {shares.map(({ code, count }) => (
          <View
            key={code}
            style={{ flexGrow: count, flexBasis: 0, backgroundColor: categoryStyle(code).bg }}
          />
        ))}
      </View>
      <View style={styles.names}>
        {shares.map(({ code, name, count }) => (
          <View key={code} style={styles.name}>
            <CategoryPin category={code} size={pin} variant="flat" />
            <Text variant="secondary" style={styles.text}>
              {name}
            </Text>
            <Text variant="secondaryStrong">{count}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const pin = 24;

const styles = StyleSheet.create({
  shares: { gap: space.row },
  bar: { flexDirection: "row", gap: 2, height: 8, borderRadius: radius.full, overflow: "hidden" },
  names: {
    flexDirection: "row",
    flexWrap: "wrap",
    columnGap: space.block,
    rowGap: space.item,
    minHeight: pin,
  },
  name: { flexDirection: "row", alignItems: "center", gap: space.line, minWidth: "45%" },
  text: { flexShrink: 1 },
});

import { StyleSheet, View } from "react-native";
import { space } from "../metrics";
import { Text } from "./Text";

type Props = {
  label: string;
  value: string;
  /** This line is the total of the others. */
  total?: boolean;
  hint?: string;
};

/** One line of a calculation. */
export const Sum = ({ label, value, total = false, hint }: Props) => (
  <View style={styles.sum}>
    <View style={styles.line}>
      <Text
        variant={total ? "bodyStrong" : "body"}
        color={total ? "textPrimary" : "textSecondary"}
        style={styles.label}
      >
        {label}
      </Text>
      <Text variant={total ? "textHeading" : "body"} color={total ? "payoutText" : "textPrimary"}>
        {value}
      </Text>
    </View>
    {hint ? (
      <Text variant="label" color="textSecondary">
        {hint}
      </Text>
    ) : null}
  </View>
);

const styles = StyleSheet.create({
  sum: { gap: 2 },
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "baseline", columnGap: space.row },
  label: { flexGrow: 1, flexShrink: 1 },
});

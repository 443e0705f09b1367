import { StyleSheet, View } from "react-native";
import { size } from "../metrics";
import { useTheme } from "../theme";
import { radioProps } from "./radioProps";
import { Text } from "./Text";
import { Touchable } from "./Touchable";

const ratings = [1, 2, 3, 4, 5];

type Props = {
  /** What is rated, for screen readers. */
  label: string;
  /** 0 until one is chosen. */
  value: number;
  onChange: (rating: number) => void;
  /** A star's test identifier is this, a hyphen and its number. */
  testPrefix: string;
};

/** Asks for one to five stars. */
export function StarChoice({ label, value, onChange, testPrefix }: Props) {
  const { colors } = useTheme();
  return (
    <View role="radiogroup" aria-label={label} style={styles.row}>
      {ratings.map((rating) => (
        <Touchable
          key={rating}
          {...radioProps(rating === value)}
          aria-label={`${rating} звёзд`}
          onPress={() => onChange(rating)}
          testID={`${testPrefix}-${rating}`}
          style={styles.star}
        >
          <Text
            maxFontSizeMultiplier={1.2}
            style={[styles.sign, { color: rating <= value ? colors.payout : colors.textSecondary }]}
          >
            ★
          </Text>
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", justifyContent: "space-between" },
  star: { flex: 1, minHeight: size.button, alignItems: "center", justifyContent: "center" },
  sign: { fontSize: 40, lineHeight: 48 },
});

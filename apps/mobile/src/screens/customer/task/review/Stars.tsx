/*
 * Draws a row of five stars in two forms: one to choose a rating, with large touch targets, and
 * one that only shows it. Both go through `values` and light the stars up to the given value with
 * the same `Star`. The choice keeps no state: the caller gets the tapped number and passes it back
 * as `value`.
 */
import { StyleSheet, View } from "react-native";
import { Text } from "../../../../ui/kit/Text";
import { Touchable } from "../../../../ui/kit/Touchable";
import { size } from "../../../../ui/metrics";
import { useTheme } from "../../../../ui/theme";

const values = [1, 2, 3, 4, 5];

type Props = { value: number; onChange: (rating: number) => void; testPrefix: string };

/** Asks for one to five stars. */
export function StarChoice({ value, onChange, testPrefix }: Props) {
  // Lit and selected differ: with a value of 3, stars 1 to 3 are lit, but only the third is
  // selected for a screen reader.
  return (
    <View style={styles.choice}>
      {values.map((rating) => (
        <Touchable
          key={rating}
          aria-label={`${rating} звёзд`}
          aria-selected={rating === value}
          onPress={() => onChange(rating)}
          testID={`${testPrefix}-${rating}`}
          style={styles.target}
        >
          <Star lit={rating <= value} fontSize={40} />
        </Touchable>
      ))}
    </View>
  );
}

/**
 * Hidden from screen readers, so the caller has to give the rating as text. Halves aren't drawn:
 * 4.5 lights four stars.
 */
export const Stars = ({ value }: { value: number }) => (
  <View aria-hidden style={styles.row}>
    {values.map((rating) => (
      <Star key={rating} lit={rating <= value} fontSize={24} />
    ))}
  </View>
);

/**
 * The line height grows with the font, 48 for 40. The cap on the system's font scaling keeps five
 * stars in a row.
 */
function Star({ lit, fontSize }: { lit: boolean; fontSize: number }) {
  const { colors } = useTheme();
  return (
    <Text
      maxFontSizeMultiplier={1.2}
      style={{ fontSize, lineHeight: fontSize * 1.2, color: lit ? colors.payout : colors.border }}
    >
      ★
    </Text>
  );
}

const styles = StyleSheet.create({
  choice: { flexDirection: "row", justifyContent: "space-between" },
  target: { flex: 1, minHeight: size.button, alignItems: "center", justifyContent: "center" },
  row: { flexDirection: "row", gap: 4 },
});

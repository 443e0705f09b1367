/*
 * Draws a vehicle's number as a bordered plate, with the region in a cell of its own when the
 * number has the Russian form. A number of another form fills a single cell.
 */
import { StyleSheet, View } from "react-native";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

/** A series and number, then the region: "А214КМ" and "69". */
const RUSSIAN = /^(\p{L}\d{3}\p{L}{2})(\d{2,3})$/u;

/** A vehicle's number, drawn like its number plate. */
export function NumberPlate({ plate }: { plate: string }) {
  const { colors } = useTheme();
  // Spaces are dropped only for the match, so "А214КМ 69" splits into "А214КМ" and "69". Without a
  // match exec gives null, the empty array leaves region undefined, and number falls back to the
  // plate as it came, spaces included.
  const [, number = plate, region] = RUSSIAN.exec(plate.replace(/\s/g, "")) ?? [];
  return (
    <View
      role="img"
      aria-label={plate}
      style={[styles.plate, { borderColor: colors.textPrimary, backgroundColor: colors.card }]}
    >
      <Text variant="textTitle" maxFontSizeMultiplier={1.4} style={styles.number}>
        {number}
      </Text>
      {region && (
        <View style={[styles.region, { borderLeftColor: colors.textPrimary }]}>
          <Text variant="secondaryStrong" maxFontSizeMultiplier={1.4}>
            {region}
          </Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  plate: {
    flexDirection: "row",
    alignSelf: "flex-start",
    borderWidth: 1.5,
    borderRadius: 6,
    overflow: "hidden",
  },
  number: { paddingHorizontal: space.item, letterSpacing: 1 },
  region: { justifyContent: "center", paddingHorizontal: space.line, borderLeftWidth: 1.5 },
});

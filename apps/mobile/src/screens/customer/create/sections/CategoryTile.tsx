/*
 * Draws one category as a radio option whose colours follow the selected flag; the choice itself
 * is kept by the caller. The tile's starting width grows with the system font scale, within the
 * same limit that caps the name's type, so text and tile stay in step.
 */
import { StyleSheet, useWindowDimensions } from "react-native";
import { radioProps } from "#/ui/kit/radioProps";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { CategoryPin } from "#/ui/map/CategoryPin";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = {
  code: string;
  name: string;
  selected: boolean;
  onPress: () => void;
  testID: string;
};

/** A category to choose: a large tile with a picture. */
export function CategoryTile({ code, name, selected, onPress, testID }: Props) {
  const { colors } = useTheme();
  const { fontScale } = useWindowDimensions();
  return (
    <Touchable
      {...radioProps(selected)}
      aria-label={name}
      onPress={onPress}
      testID={testID}
      style={[
        styles.tile,
        { flexBasis: leastWidth * Math.min(Math.max(1, fontScale), largestType) },
        selected
          ? { backgroundColor: colors.brandGround, borderColor: colors.brandGround }
          : { backgroundColor: colors.card, borderColor: colors.border },
      ]}
    >
      <CategoryPin
        category={code}
        variant="glyph"
        size={24}
        color={selected ? colors.white : colors.brandText}
      />
      <Text
        variant="small"
        color={selected ? "white" : "textPrimary"}
        numberOfLines={2}
        maxFontSizeMultiplier={largestType}
        style={styles.name}
      >
        {name}
      </Text>
    </Touchable>
  );
}

/** Fits "Грузоперевозки" on one line. */
const leastWidth = 104;
/**
 * Upper limit of the font scale, for both the name and the tile's width. A scale of 1.2 gives a
 * basis of 104 * 1.2 = 124.8, a scale of 2 stops at 135.2, and 0.85 is raised to 1 and gives 104.
 */
const largestType = 1.3;

/**
 * The basis is a starting width, and flexGrow lets a tile take up spare room in its row.
 */
const styles = StyleSheet.create({
  tile: {
    flexGrow: 1,
    minHeight: 68,
    alignItems: "center",
    justifyContent: "center",
    gap: 4,
    padding: space.line,
    borderWidth: 1,
    borderRadius: radius.card,
  },
  name: { textAlign: "center", fontWeight: "500" },
});

/*
 * Renders a full-width pressable row with a plus sign, a label and a chevron, inside a dashed
 * border. It keeps no state: a press goes straight to the caller's onPress, so the caller decides
 * what appears and when the row goes away.
 */
import { StyleSheet } from "react-native";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = { label: string; onPress: () => void; testID?: string };

/** Offers a part of the form that most people don't need. */
export function AddRow({ label, onPress, testID }: Props) {
  const { colors } = useTheme();
  return (
    <Touchable
      onPress={onPress}
      testID={testID}
      style={[styles.row, { borderColor: colors.inputBorder }]}
    >
      <Icon name="plus" color={colors.brandPrimary} />
      <Text variant="bodyStrong" color="brandPrimary" style={styles.label}>
        {label}
      </Text>
      <Icon name="chevron-right" color={colors.textTertiary} />
    </Touchable>
  );
}

/**
 * The label's flex takes the width left between the icons, which holds the chevron at the right
 * edge. A minimum height, not a fixed one, lets the row grow with a long label or large type.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.item,
    minHeight: size.control,
    paddingHorizontal: space.card,
    paddingVertical: space.item,
    borderWidth: 1,
    borderStyle: "dashed",
    borderRadius: radius.card,
  },
  label: { flex: 1 },
});

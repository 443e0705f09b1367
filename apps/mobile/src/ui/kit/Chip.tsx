/*
 * Draws a rounded label whose colours follow `selected`, and leaves role, press handler and other
 * `Pressable` props to the caller. The touch area reaches beyond the visible chip above and below
 * by `chipReach`.
 */
import { Pressable, type PressableProps, StyleSheet } from "react-native";
import { useTheme } from "../../app/theme";
import { size } from "../metrics";
import { Icon } from "./Icon";
import { Text } from "./Text";

/**
 * `children` and `style` are left out because the chip sets both itself. A `hitSlop` is accepted
 * by the type but has no effect, since the chip's own comes after the spread props.
 */
type Props = Omit<PressableProps, "children" | "style"> & {
  label: string;
  selected: boolean;
  checkMark?: boolean;
};

/** The look of every chip. `FilterChips` and `SelectionChip` tell what a press means. */
export function Chip({ label, selected, checkMark = false, ...rest }: Props) {
  const { colors } = useTheme();
  const color = selected ? "#FFFFFF" : colors.brandPrimary;
  return (
    <Pressable
      {...rest}
      hitSlop={{ top: chipReach, bottom: chipReach }}
      style={({ pressed }) => [
        styles.chip,
        {
          borderColor: colors.border,
          backgroundColor: selected ? colors.brandPrimary : colors.brandLight,
          opacity: pressed ? 0.85 : 1,
        },
      ]}
    >
      {checkMark && <Icon name="check" size={16} color={color} />}
      <Text variant="secondaryStrong" style={[styles.label, { color }]}>
        {label}
      </Text>
    </Pressable>
  );
}

/** How far above and below itself a chip still takes a touch. */
export const chipReach = (size.touch - size.chip) / 2;

/**
 * The radius is half the minimum height, which gives a chip of one line fully round ends.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    minHeight: size.chip,
    maxWidth: "100%",
    paddingVertical: 6,
    paddingHorizontal: 14,
    borderRadius: size.chip / 2,
    borderWidth: StyleSheet.hairlineWidth,
  },
  label: { flexShrink: 1 },
});

/*
 * Draws an icon in a bordered square whose colours follow from `selected` and `disabled`, and
 * which fades a little while pressed. The area that takes touches is larger than the square that
 * is seen.
 */
import { Pressable, StyleSheet } from "react-native";
import { Icon, type IconName } from "../kit/Icon";
import { radius, size } from "../metrics";
import { useTheme } from "../theme";

type Props = {
  icon: IconName;
  label: string;
  onPress: () => void;
  selected?: boolean;
  disabled?: boolean;
  testID?: string;
};

/** A small square button that lies on a map. */
export function MapButton({ icon, label, onPress, selected, disabled = false, testID }: Props) {
  const { colors } = useTheme();
  // `disabled` outweighs `selected` for the icon only. The background and border follow `selected`
  // alone, so a button that is both has a pale icon on the selected background.
  const color = disabled
    ? colors.textTertiary
    : selected
      ? colors.brandPrimary
      : colors.textPrimary;
  // hitSlop adds half of the missing width on each side, bringing the touch area to size.touch
  // without changing the layout.
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-selected={selected}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={(size.touch - side) / 2}
      onPress={onPress}
      testID={testID}
      style={({ pressed }) => [
        styles.button,
        {
          backgroundColor: selected ? colors.brandLight : colors.card,
          borderColor: selected ? colors.brandPrimary : colors.border,
        },
        pressed && styles.pressed,
      ]}
    >
      <Icon name={icon} size={18} color={color} />
    </Pressable>
  );
}

/**
 * Has to stand above the styles, which read it as the module loads. The component reads it only
 * when drawing, so it may stand earlier.
 */
const side = 40;

const styles = StyleSheet.create({
  button: {
    width: side,
    height: side,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.control,
  },
  pressed: { opacity: 0.85 },
});

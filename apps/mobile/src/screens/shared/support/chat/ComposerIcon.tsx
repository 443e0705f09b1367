/*
 * Draws an icon as a button of the standard touch size. The press handler, the test ID and
 * `disabled` go on to `Touchable` unchanged, and `disabled` is also read here to dim the button.
 */
import { StyleSheet } from "react-native";
import { Icon, type IconName } from "../../../../ui/kit/Icon";
import { Touchable } from "../../../../ui/kit/Touchable";
import { size } from "../../../../ui/metrics";
import { type ColorToken, useTheme } from "../../../../ui/theme";

type Props = {
  icon: IconName;
  /**
   * A token, looked up in the current theme at each render, so the icon follows a change of theme.
   */
  color?: ColorToken;
  label: string;
  disabled: boolean;
  onPress: () => void;
  testID: string;
};

/** A small action beside the composer's field. */
export function ComposerIcon({ icon, color = "textSecondary", label, ...rest }: Props) {
  const { colors } = useTheme();
  return (
    <Touchable
      {...rest}
      aria-label={label}
      style={[styles.button, rest.disabled && styles.disabled]}
    >
      <Icon name={icon} size={22} color={colors[color]} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    width: size.touch,
    height: size.touch,
    alignItems: "center",
    justifyContent: "center",
  },
  disabled: { opacity: 0.5 },
});

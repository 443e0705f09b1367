/*
 * Runs an action from a press on an icon, which the label names for screen readers. While the
 * action is busy, a spinner of the same colour replaces the icon and presses are ignored, but only
 * `disabled` dims the button.
 */
import type { ReactNode } from "react";
import { ActivityIndicator, type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { radius, size } from "../metrics";
import { type ColorToken, useTheme } from "../theme";
import { Icon, type IconName } from "./Icon";
import { Touchable } from "./Touchable";

type Props = {
  icon: IconName;
  /** What it does, for screen readers. */
  label: string;
  onPress: () => void;
  /**
   * A token, not a colour value: it is looked up in the theme for icon and spinner alike.
   */
  color?: ColorToken;
  disabled?: boolean;
  /** Its action is running. */
  busy?: boolean;
  /**
   * Applied last, so it can override the button's layout, as HeaderButton does with `alignItems`.
   */
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** A mark over the icon, such as a count. */
  children?: ReactNode;
};

/** A button with only an icon. */
export function IconButton(props: Props) {
  const { icon, label, color = "textPrimary", disabled = false, busy = false, style } = props;
  const { colors } = useTheme();
  return (
    <Touchable
      aria-label={label}
      aria-busy={busy}
      disabled={disabled || busy}
      onPress={props.onPress}
      testID={props.testID}
      style={[styles.button, disabled && styles.disabled, style]}
    >
      {busy ? (
        <ActivityIndicator size="small" color={colors[color]} />
      ) : (
        <Icon name={icon} size={iconSize} color={colors[color]} />
      )}
      {props.children}
    </Touchable>
  );
}

const iconSize = 24;

const styles = StyleSheet.create({
  button: {
    width: size.touch,
    height: size.touch,
    borderRadius: radius.full,
    alignItems: "center",
    justifyContent: "center",
  },
  disabled: { opacity: 0.5 },
});

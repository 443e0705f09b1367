import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from "react-native";
import { pressKey } from "#/platform/window/pressKey";

type Props = Omit<PressableProps, "onPress" | "style" | "aria-busy"> & {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
} & Busy;

/**
 * A busy element needs a label: without one Android reads out only "busy", even when that is over.
 */
type Busy =
  { "aria-busy"?: never } | { "aria-busy": boolean | undefined; "aria-label": string | undefined };

/** The keys that press these roles. Browsers handle the keys of buttons alone. */
const KEYS: Partial<Record<string, "Enter" | " ">> = { link: "Enter", radio: " ", checkbox: " " };

/** Takes presses wherever a `Button` would be too much: a row, an icon, a link, a choice. */
export function Touchable({ role = "button", onPress, style, ...rest }: Props) {
  const key = KEYS[role];
  return (
    <Pressable
      role={role}
      {...(key && !rest.disabled && pressKey(key, onPress))}
      {...rest}
      onPress={onPress}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    />
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.6 } });

import type { ReactNode } from "react";
import { ActivityIndicator, Pressable, StyleSheet } from "react-native";
import { useTheme } from "../../app/theme";
import { radius, size } from "../metrics";
import { Icon, type IconName } from "./Icon";

type Props = {
  icon: IconName;
  /** For screen readers. */
  label: string;
  onPress: () => void;
  color?: string;
  disabled?: boolean;
  loading?: boolean;
  /** Lies over the icon, such as a `CountBadge`. */
  children?: ReactNode;
  testID?: string;
};

/** An icon to press, for headers and the ends of rows. */
export function IconButton({ icon, label, onPress, color, children, testID, ...state }: Props) {
  const { disabled = false, loading = false } = state;
  const { colors } = useTheme();
  const stroke = color ?? colors.textPrimary;
  const off = disabled || loading;
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-disabled={off}
      aria-busy={loading}
      disabled={off}
      onPress={onPress}
      testID={testID}
      style={({ pressed }) => [styles.target, { opacity: disabled ? 0.5 : pressed ? 0.6 : 1 }]}
    >
      {loading ? (
        <ActivityIndicator size="small" color={stroke} />
      ) : (
        <Icon name={icon} color={stroke} />
      )}
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  target: {
    width: size.touch,
    height: size.touch,
    // At its sides it takes no more room than the icon, which so stands at the margin.
    marginHorizontal: (size.icon - size.touch) / 2,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.full,
  },
});

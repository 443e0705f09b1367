import { use, useLayoutEffect, useRef } from "react";
import { ActivityIndicator, Pressable, StyleSheet, View } from "react-native";
import { radius, size, space } from "../metrics";
import { useTheme } from "../theme";
import { Icon, type IconName } from "./Icon";
import { Text } from "./Text";
import { PageMoves } from "./useTakesTaps";

export type ButtonVariant =
  | "primary"
  | "danger"
  | "secondary"
  | "secondaryOutlined"
  | "ghost"
  /** Only words: for a less important action below another button. */
  | "plain";

type Theme = ReturnType<typeof useTheme>;
type Look = { ground: string; label: string; outlined: boolean };

function lookOf(variant: ButtonVariant, { scheme, colors }: Theme): Look {
  switch (variant) {
    case "primary":
      return { ground: colors.brandGround, label: colors.white, outlined: false };
    case "danger":
      return { ground: colors.dangerGround, label: colors.white, outlined: false };
    case "secondary":
      return { ground: colors.brandLight, label: colors.brandText, outlined: false };
    case "secondaryOutlined":
      return {
        ground: colors.brandLight,
        label: scheme === "dark" ? colors.textPrimary : colors.brandPrimary,
        outlined: true,
      };
    case "ghost":
      return { ground: "transparent", label: colors.brandText, outlined: true };
    case "plain":
      return { ground: "transparent", label: colors.brandText, outlined: false };
  }
}

type Props = {
  label: string;
  onPress: () => void;
  variant?: ButtonVariant;
  disabled?: boolean;
  loading?: boolean;
  /** A red dot in the corner: something waits behind the button. */
  showDot?: boolean;
  leadingIcon?: IconName;
  trailingIcon?: IconName;
  /** Fills its container's height, so buttons side by side stay equal when one label wraps. */
  fill?: boolean;
  accessibilityLabel?: string;
  testID?: string;
};

export function Button({
  label,
  onPress,
  variant = "primary",
  disabled = false,
  loading = false,
  showDot = false,
  leadingIcon,
  trailingIcon,
  fill = false,
  accessibilityLabel = label,
  testID,
}: Props) {
  const theme = useTheme();
  const { colors } = theme;
  const look = lookOf(variant, theme);
  const off = disabled || loading;
  const press = useMovesPage(useSingleTap(onPress));
  return (
    <Pressable
      role="button"
      aria-label={accessibilityLabel}
      aria-disabled={off}
      aria-busy={loading}
      disabled={off}
      onPress={press}
      testID={testID}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: look.ground, opacity: off ? 0.5 : pressed ? 0.85 : 1 },
        variant === "plain" && styles.plain,
        fill && styles.fill,
        look.outlined && { borderWidth: StyleSheet.hairlineWidth, borderColor: colors.border },
      ]}
    >
      {loading ? (
        <ActivityIndicator size="small" color={look.label} />
      ) : (
        <>
          {leadingIcon && <Icon name={leadingIcon} size={18} color={look.label} />}
          <Text variant="button" style={[styles.label, { color: look.label }]}>
            {label}
          </Text>
          {trailingIcon && <Icon name={trailingIcon} size={18} color={look.label} />}
          {showDot && (
            <View
              style={[styles.dot, { backgroundColor: colors.danger, borderColor: look.ground }]}
            />
          )}
        </>
      )}
    </Pressable>
  );
}

/**
 * Ignores the second of two taps that a busy phone delivers at once: the button can't be drawn as
 * loading or disabled between them, so the same request would go out twice.
 */
function useSingleTap(onPress: () => void): () => void {
  const isTapped = useRef(false);
  return () => {
    if (isTapped.current) return;
    isTapped.current = true;
    queueMicrotask(() => {
      isTapped.current = false;
    });
    onPress();
  };
}

/**
 * When a pressed button disappears with its form, other content slides under the thumb. The page
 * then ignores a quick second tap.
 */
function useMovesPage(onPress: () => void): () => void {
  const onMove = use(PageMoves);
  const isPressed = useRef(false);
  useLayoutEffect(
    () => () => {
      if (isPressed.current) onMove(Date.now());
    },
    [onMove],
  );
  return () => {
    isPressed.current = true;
    onPress();
  };
}

const styles = StyleSheet.create({
  button: {
    minHeight: size.button,
    borderRadius: radius.control,
    paddingHorizontal: 16,
    paddingVertical: 10,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: space.item,
  },
  plain: { minHeight: size.touch },
  fill: { flexGrow: 1 },
  label: { flexShrink: 1, textAlign: "center" },
  dot: {
    position: "absolute",
    top: 8 - 1.5,
    right: 8 - 1.5,
    width: 9 + 2 * 1.5,
    height: 9 + 2 * 1.5,
    borderRadius: radius.full,
    borderWidth: 1.5,
  },
});

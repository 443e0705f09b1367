/*
 * Draws an icon at half the width of its disc: the default of 40 gives an icon of 20, and 28 gives
 * one of 14.
 */
import { StyleSheet, View } from "react-native";
import { radius } from "../metrics";
import { useTheme } from "../theme";
import { Icon, type IconName } from "./Icon";

/**
 * Both colours are values, not tokens, and each falls back to the theme separately.
 */
type Props = { icon: IconName; size?: number; ground?: string; color?: string };

/** An icon on a round ground of its own. */
export function IconDisc({ icon, size = 40, ground, color }: Props) {
  const { colors } = useTheme();
  return (
    <View
      style={[
        styles.disc,
        { width: size, height: size, backgroundColor: ground ?? colors.brandLight },
      ]}
    >
      <Icon name={icon} size={size / 2} color={color ?? colors.brandText} />
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { borderRadius: radius.full, alignItems: "center", justifyContent: "center" },
});

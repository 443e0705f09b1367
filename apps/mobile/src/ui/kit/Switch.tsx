import {
  Switch as NativeSwitch,
  Pressable,
  StyleSheet,
  type SwitchProps,
  View,
} from "react-native";
import { system } from "#/platform/system/system";
import { size } from "../metrics";
import { useTheme } from "../theme";

export function Switch(props: SwitchProps) {
  const { colors } = useTheme();
  const isIos = system.os === "ios";
  /** In a browser the thumb has a colour of its own while the switch is on. */
  const browserOnly = { activeThumbColor: colors.white };
  return (
    <View style={isIos && styles.room}>
      {/* Lies behind the switch and widens the area that a finger can hit. */}
      <Pressable
        accessible={false}
        tabIndex={-1}
        disabled={props.disabled}
        hitSlop={isIos ? 8 : 0}
        onPress={() => void props.onValueChange?.(!props.value)}
        style={styles.reach}
      />
      <NativeSwitch
        thumbColor={colors.white}
        trackColor={{ false: colors.inputBorder, true: colors.brandPrimary }}
        {...browserOnly}
        {...props}
        // The phones' own switches ignore `aria-label`.
        accessibilityLabel={props["aria-label"]}
        style={[isIos && styles.smaller, props.style]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  smaller: { transform: [{ scale: 0.8 }] },
  room: { width: 52, minHeight: size.touch, alignItems: "center", justifyContent: "center" },
  reach: {
    position: "absolute",
    top: "50%",
    left: -2,
    right: -2,
    height: size.touch,
    marginTop: -size.touch / 2,
  },
});

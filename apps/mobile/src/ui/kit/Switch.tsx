import { Switch as NativeSwitch, Pressable, StyleSheet, type SwitchProps } from "react-native";
import { system } from "#/platform/system/system";
import { size } from "../metrics";
import { useTheme } from "../theme";

export function Switch(props: SwitchProps) {
  const { colors } = useTheme();
  /** The browser's switch names the thumb of the "on" side apart. */
  const browserOnly = { activeThumbColor: colors.white };
  const control = (
    <NativeSwitch
      thumbColor={colors.white}
      trackColor={{ false: colors.inputBorder, true: colors.brandPrimary }}
      {...browserOnly}
      {...props}
      // The phones' own switches know no `aria-label`.
      accessibilityLabel={props["aria-label"]}
      style={[system.os === "ios" && styles.smaller, props.style]}
    />
  );
  if (system.os !== "ios") return control;
  return (
    <Pressable
      // The switch inside speaks for itself; this only widens the area that a finger may hit.
      accessible={false}
      disabled={props.disabled}
      hitSlop={8}
      onPress={() => void props.onValueChange?.(!props.value)}
      style={styles.target}
    >
      {control}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  smaller: { transform: [{ scale: 0.8 }] },
  target: { width: 52, minHeight: size.touch, alignItems: "center", justifyContent: "center" },
});

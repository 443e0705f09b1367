import { Pressable, StyleSheet } from "react-native";
import { useTheme } from "../../app/theme";
import { Icon } from "../kit/Icon";
import { size } from "../metrics";

/** For the end of a header: opens the scanner of the service's own codes. */
export function QuorvelScanButton({ onPress }: { onPress: () => void }) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label="Кворвел скан"
      accessibilityHint="Сканировать QR-код Кворвела"
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Icon name="qr-code" size={23} color={colors.brandPrimary} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { width: 64, height: size.touch, alignItems: "flex-end", justifyContent: "center" },
  pressed: { opacity: 0.6 },
});

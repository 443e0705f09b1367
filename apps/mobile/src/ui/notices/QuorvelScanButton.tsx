/*
 * Draws a QR icon as a button and hands the press to the caller. The icon has no words, so the
 * label and the hint are what a screen reader has to go by.
 */
import { StyleSheet } from "react-native";
import { Icon } from "../kit/Icon";
import { Touchable } from "../kit/Touchable";
import { size } from "../metrics";
import { useTheme } from "../theme";

/** For the end of a header: opens the scanner of the service's own codes. */
export function QuorvelScanButton({ onPress }: { onPress: () => void }) {
  const { colors } = useTheme();
  return (
    <Touchable
      aria-label="Кворвел скан"
      accessibilityHint="Сканировать QR-код Кворвела"
      onPress={onPress}
      style={styles.button}
    >
      <Icon name="qr-code" size={23} color={colors.brandPrimary} />
    </Touchable>
  );
}

/**
 * The touch area is wider than the icon, which `flex-end` keeps at the area's end.
 */
const styles = StyleSheet.create({
  button: { width: 64, height: size.touch, alignItems: "flex-end", justifyContent: "center" },
});

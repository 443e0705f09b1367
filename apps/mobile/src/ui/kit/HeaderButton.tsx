import { ActivityIndicator, StyleSheet } from "react-native";
import { size } from "../metrics";
import { useTheme } from "../theme";
import { Icon, type IconName } from "./Icon";
import { Touchable } from "./Touchable";

type Props = {
  icon: IconName;
  /** What it does, for screen readers. */
  label: string;
  onPress: () => void;
  /** What it began is under way. */
  busy?: boolean;
  disabled?: boolean;
  testID?: string;
};

/** An action at the end of a header. */
export function HeaderButton({ icon, label, onPress, busy = false, disabled, testID }: Props) {
  const { colors } = useTheme();
  return (
    <Touchable
      aria-label={label}
      aria-busy={busy}
      disabled={disabled || busy}
      onPress={onPress}
      testID={testID}
      style={styles.button}
    >
      {busy ? (
        <ActivityIndicator size="small" color={colors.brandPrimary} />
      ) : (
        <Icon name={icon} size={22} color={colors.brandPrimary} />
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    width: size.touch,
    height: size.touch,
    alignItems: "flex-end",
    justifyContent: "center",
  },
});

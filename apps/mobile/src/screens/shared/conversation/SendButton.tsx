import { StyleSheet } from "react-native";
import { Icon } from "#/ui/kit/Icon";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, size } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = { disabled: boolean; label: string; onPress: () => void; testID: string };

export function SendButton({ disabled, label, onPress, testID }: Props) {
  const { colors } = useTheme();
  return (
    <Touchable
      aria-label={label}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
      style={[styles.button, { backgroundColor: disabled ? colors.border : colors.brandPrimary }]}
    >
      <Icon name="arrow-up" strokeWidth={2.5} color={colors.white} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    width: size.touch,
    height: size.touch,
    borderRadius: radius.full,
    alignItems: "center",
    justifyContent: "center",
  },
});

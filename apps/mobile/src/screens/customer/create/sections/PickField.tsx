import { StyleSheet } from "react-native";
import { Icon, type IconName } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = {
  icon: IconName;
  value: string;
  placeholder: string;
  onPress: () => void;
  testID?: string;
};

/** Looks like a field, and opens a dialog in place of the keyboard. */
export function PickField({ icon, value, placeholder, onPress, testID }: Props) {
  const { colors } = useTheme();
  return (
    <Touchable
      aria-label={value ? `${placeholder}: ${value}` : placeholder}
      onPress={onPress}
      testID={testID}
      style={[styles.field, { backgroundColor: colors.inputBg, borderColor: colors.inputBorder }]}
    >
      <Icon name={icon} size={18} color={colors.textSecondary} />
      <Text color={value ? "textPrimary" : "inputPlaceholder"} style={styles.text}>
        {value || placeholder}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  // Two fields share a row if their texts leave room.
  field: {
    flexGrow: 1,
    minWidth: "45%",
    flexDirection: "row",
    alignItems: "center",
    gap: space.item,
    minHeight: size.control,
    paddingHorizontal: space.row,
    paddingVertical: space.item,
    borderWidth: 1,
    borderRadius: radius.control,
  },
  text: { flexShrink: 1 },
});

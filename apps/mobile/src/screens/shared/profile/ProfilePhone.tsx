import { StyleSheet, View } from "react-native";
import { formatBackendPhone } from "#/i18n/phone";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

export function ProfilePhone({ phone }: { phone: string }) {
  const { words } = useTheme();
  return (
    <View style={styles.row}>
      <Icon name="phone" size={14} color={words.textSecondary} />
      <Text variant="secondary" color="textSecondary" style={styles.number}>
        {formatBackendPhone(phone)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: space.line },
  number: { flexShrink: 1 },
});

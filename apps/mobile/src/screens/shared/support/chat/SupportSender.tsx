import type { SupportSenderAdmin } from "@quorvel/contract/support";
import { StyleSheet, View } from "react-native";
import { support } from "../../../../i18n/ru/support";
import { Text } from "../../../../ui/kit/Text";
import { CachedImage } from "../../../../ui/media/CachedImage";
import { radius, space } from "../../../../ui/metrics";
import { useTheme } from "../../../../ui/theme";

/** Who answers, above their message. */
export function SupportSender({ admin }: { admin: SupportSenderAdmin | null }) {
  const { colors } = useTheme();
  const name = admin?.displayName ?? support.list.sender_support;
  return (
    <View style={styles.row}>
      {admin?.avatarUrl ? (
        <CachedImage uri={admin.avatarUrl} style={styles.avatar} />
      ) : (
        <View style={[styles.avatar, { backgroundColor: colors.brandLight }]}>
          <Text variant="badge" color="brandPrimary" allowFontScaling={false}>
            {name.charAt(0).toUpperCase()}
          </Text>
        </View>
      )}
      <Text variant="label" color="textSecondary" numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: space.line },
  avatar: {
    width: 20,
    height: 20,
    borderRadius: radius.full,
    alignItems: "center",
    justifyContent: "center",
  },
  name: { flexShrink: 1 },
});

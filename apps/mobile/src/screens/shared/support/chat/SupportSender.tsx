/*
 * Shows a small avatar and a name in one row. Without an admin or a display name, support's
 * general name serves for both the text and the avatar.
 */
import type { SupportSenderAdmin } from "@quorvel/contract/support-messages";
import { StyleSheet, View } from "react-native";
import { support } from "#/i18n/ru/support";
import { Text } from "#/ui/kit/Text";
import { Avatar } from "#/ui/media/Avatar";
import { space } from "#/ui/metrics";

/** Who answers for support, shown above their message. */
export function SupportSender({ admin }: { admin: SupportSenderAdmin | null }) {
  const name = admin?.displayName ?? support.list.sender_support;
  return (
    <View style={styles.row}>
      <Avatar name={name} url={admin?.avatarUrl ?? null} size={20} />
      <Text variant="label" color="textSecondary" numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </View>
  );
}

/**
 * `flexShrink` lets a long name give way to the row's width, so that it is cut to one line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: space.line },
  name: { flexShrink: 1 },
});

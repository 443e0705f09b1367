import type { Notification } from "@quorvel/contract/notifications";
import { StyleSheet, View } from "react-native";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { radius } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { lookOf } from "./categories";
import { senderInitial } from "./rows";

type Props = { notification: Notification; unread: boolean };

export function LeadingAvatar({ notification, unread }: Props) {
  const { colors } = useTheme();
  const { icon, tint } = lookOf(notification.category);
  const color = colors[tint];
  const initial = senderInitial(notification);
  return (
    <View style={[styles.disc, { backgroundColor: `${color}22` }]}>
      {initial === null ? (
        <Icon name={icon} color={color} />
      ) : (
        <Text variant="cardTitle" maxFontSizeMultiplier={1.3} style={{ color }}>
          {initial}
        </Text>
      )}
      {unread && (
        <View
          accessible
          role="img"
          aria-label="Не прочитано"
          testID="notification-unread"
          style={[styles.dot, { backgroundColor: colors.brandPrimary, borderColor: colors.card }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    width: 40,
    height: 40,
    borderRadius: radius.full,
    alignItems: "center",
    justifyContent: "center",
  },
  dot: {
    position: "absolute",
    top: -2,
    right: -2,
    width: 14,
    height: 14,
    borderWidth: 2,
    borderRadius: radius.full,
  },
});

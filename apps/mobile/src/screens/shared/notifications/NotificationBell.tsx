import { StyleSheet } from "react-native";
import { useNotificationsUnread } from "#/api/notifications";
import { shared } from "#/i18n/ru/mode/shared";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { IconButton } from "#/ui/kit/IconButton";
import { CountBadge } from "#/ui/notices/CountBadge";

/** For a header: opens the notifications and shows how many are unread. */
export function NotificationBell() {
  const navigation = useStack<CustomerStackParams>();
  const unread = useNotificationsUnread().data?.count;
  const { bell_a11y } = shared.notifications;
  return (
    <IconButton
      icon="bell"
      label={unread ? `${bell_a11y}, непрочитанных: ${unread}` : bell_a11y}
      onPress={() => navigation.navigate("Notifications")}
      testID="notification-bell"
    >
      <CountBadge count={unread} style={styles.badge} />
    </IconButton>
  );
}

const styles = StyleSheet.create({
  // Grows away from the bell, so that "99+" doesn't cover it.
  badge: { top: 2, left: 22 },
});

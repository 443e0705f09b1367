import { StyleSheet } from "react-native";
import { useNotificationsUnread } from "../../../api/notifications";
import { shared } from "../../../i18n/ru/mode/shared";
import type { CustomerStackParams } from "../../../navigation/params";
import { useStack } from "../../../navigation/useStack";
import { Icon } from "../../../ui/kit/Icon";
import { Touchable } from "../../../ui/kit/Touchable";
import { radius, size } from "../../../ui/metrics";
import { CountBadge } from "../../../ui/notices/CountBadge";

/** For a header: opens the notifications and shows how many are unread. */
export function NotificationBell() {
  const navigation = useStack<CustomerStackParams>();
  const unread = useNotificationsUnread().data?.count;
  return (
    <Touchable
      aria-label={shared.notifications.bell_a11y}
      onPress={() => navigation.navigate("Notifications")}
      testID="notification-bell"
      style={styles.button}
    >
      <Icon name="bell" size={24} />
      <CountBadge count={unread} style={styles.badge} />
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
  // Grows away from the bell, so that "99+" doesn't cover it.
  badge: { top: 2, left: 22 },
});

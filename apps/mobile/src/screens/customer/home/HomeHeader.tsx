import { StyleSheet, View } from "react-native";
import { useSupportUnreadCount } from "#/api/support";
import { customer } from "#/i18n/ru/mode/customer";
import { profile } from "#/i18n/ru/mode/customer/profile";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { NotificationBell } from "#/screens/shared/notifications/NotificationBell";
import { useAuthStore } from "#/session/session";
import { IconButton } from "#/ui/kit/IconButton";
import { Text } from "#/ui/kit/Text";
import { radius, size, space } from "#/ui/metrics";
import { isRestrictedZone } from "#/ui/riskZone";
import { useTheme } from "#/ui/theme";

export function HomeHeader() {
  return (
    <View style={styles.row}>
      <Text role="heading" variant="title" maxFontSizeMultiplier={1.4} style={styles.title}>
        {customer.home_title}
      </Text>
      <NotificationBell />
      <ProfileButton />
    </View>
  );
}

/** Red for a restricted account. The dot means that support has answered. */
function ProfileButton() {
  const navigation = useStack<CustomerStackParams>();
  const { colors } = useTheme();
  const restricted = useAuthStore(({ user }) => isRestrictedZone(user?.riskZone));
  const answers = useSupportUnreadCount().data?.count ?? 0;
  return (
    <IconButton
      icon="user"
      color={restricted ? "danger" : "textPrimary"}
      label={profile.title}
      onPress={() => navigation.navigate("Profile")}
      testID="customer-home-profile"
    >
      {answers > 0 && (
        <View
          style={[styles.dot, { backgroundColor: colors.danger, borderColor: colors.surface }]}
          testID="customer-home-profile-dot"
        />
      )}
    </IconButton>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    minHeight: size.header,
    paddingLeft: space.screen,
    // The icons, not their touch targets, end at the screen's margin.
    paddingRight: space.screen - (size.touch - 24) / 2,
  },
  title: { flex: 1, minWidth: 0 },
  dot: {
    position: "absolute",
    top: 7,
    right: 7,
    width: 12,
    height: 12,
    borderWidth: 1.5,
    borderRadius: radius.full,
  },
});

import { useNavigation } from "@react-navigation/native";
import { ActivityIndicator, StyleSheet } from "react-native";
import { useMarkAllNotificationsRead } from "../../../api/notifications";
import { shared } from "../../../i18n/ru/mode/shared";
import { Icon } from "../../../ui/kit/Icon";
import { ScreenHeader } from "../../../ui/kit/ScreenHeader";
import { Touchable } from "../../../ui/kit/Touchable";
import { size } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";

const texts = shared.notifications;

type Props = { isTab: boolean; hasUnread: boolean };

export function NotificationsHeader({ isTab, hasUnread }: Props) {
  const navigation = useNavigation();
  const canLeave = !isTab && navigation.canGoBack();
  return (
    <ScreenHeader
      title={texts.title}
      onBack={canLeave ? navigation.goBack : undefined}
      backLabel={texts.back}
      trailing={hasUnread && <ReadAllButton />}
    />
  );
}

function ReadAllButton() {
  const { colors } = useTheme();
  const { mutate, isPending } = useMarkAllNotificationsRead();
  return (
    <Touchable
      aria-label={texts.mark_all}
      aria-busy={isPending}
      disabled={isPending}
      onPress={() => mutate()}
      testID="notifications-mark-all"
      style={styles.button}
    >
      {isPending ? (
        <ActivityIndicator size="small" color={colors.brandPrimary} />
      ) : (
        <Icon name="check-check" size={23} color={colors.brandPrimary} />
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

import { useNavigation } from "@react-navigation/native";
import { useMarkAllNotificationsRead } from "#/api/notifications";
import { shared } from "#/i18n/ru/mode/shared";
import { HeaderButton } from "#/ui/kit/HeaderButton";
import { ScreenHeader } from "#/ui/kit/ScreenHeader";
import { TabHeader } from "#/ui/kit/TabHeader";
import { useGoBack } from "#/ui/kit/useGoBack";

const texts = shared.notifications;

type Props = { isTab: boolean; hasUnread: boolean };

export function NotificationsHeader({ isTab, hasUnread }: Props) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const header = { title: texts.title, trailing: hasUnread && <ReadAllButton /> };
  if (isTab) return <TabHeader {...header} />;
  return <ScreenHeader {...header} onBack={navigation.canGoBack() ? goBack : undefined} />;
}

function ReadAllButton() {
  const { mutate, isPending } = useMarkAllNotificationsRead();
  return (
    <HeaderButton
      icon="check-check"
      label={texts.mark_all}
      busy={isPending}
      onPress={() => mutate()}
      testID="notifications-mark-all"
    />
  );
}

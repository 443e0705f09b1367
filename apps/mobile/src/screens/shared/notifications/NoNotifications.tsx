import { useNavigation } from "@react-navigation/native";
import type { useNotifications } from "../../../api/notifications";
import { useIsOnline } from "../../../base/connectivity";
import { shared } from "../../../i18n/ru/mode/shared";
import { useCurrentMode } from "../../../session/session";
import { LoadingIndicator } from "../../../ui/kit/LoadingIndicator";
import { LoadFailed } from "../../../ui/loaded/LoadFailed";
import { NoticeState } from "../../../ui/notices/NoticeState";
import { OfflineFeatureNotice } from "../../../ui/notices/OfflineFeatureNotice";

const texts = shared.notifications;
const [emptyTitle = "", emptyBody = ""] = texts.empty.split("\n");

type Props = { list: ReturnType<typeof useNotifications>; isTab: boolean };

/** In the place of the rows. */
export function NoNotifications({ list, isTab }: Props) {
  const isOnline = useIsOnline();
  const mode = useCurrentMode();
  const goToTasks = useGoToTasks(isTab);
  if (list.isLoading) return <LoadingIndicator />;
  if (!isOnline && (mode === "customer" || mode === "performer")) {
    return <OfflineFeatureNotice onGoToMyTasks={goToTasks} />;
  }
  if (list.isError) {
    return <LoadFailed text={texts.load_error} onRetry={() => void list.refetch()} />;
  }
  return <NoticeState icon="bell" title={emptyTitle} body={emptyBody} />;
}

/** Those who order find their tasks at home, those who work on a tab beside this one. */
function useGoToTasks(isTab: boolean): (() => void) | undefined {
  const navigation = useNavigation<{ navigate: (route: "Home" | "Shifts") => void }>();
  const mode = useCurrentMode();
  if (mode === "customer") return () => navigation.navigate("Home");
  return isTab ? () => navigation.navigate("Shifts") : undefined;
}

import { useNavigation } from "@react-navigation/native";
import type { useNotifications } from "#/api/notifications";
import { shared } from "#/i18n/ru/mode/shared";
import { useCurrentMode } from "#/session/session";
import { NoRows } from "#/ui/loaded/NoRows";
import { NoticeState } from "#/ui/notices/NoticeState";
import { OfflineFeatureNotice } from "#/ui/notices/OfflineFeatureNotice";

const texts = shared.notifications;
const [emptyTitle = "", emptyBody = ""] = texts.empty.split("\n");

type Props = { list: ReturnType<typeof useNotifications>; isTab: boolean };

/** Takes the place of the rows while there are none. */
export function NoNotifications({ list, isTab }: Props) {
  const mode = useCurrentMode();
  const goToTasks = useGoToTasks(isTab);
  const hasTasks = mode === "customer" || mode === "performer";
  return (
    <NoRows
      query={list}
      failedText={texts.load_error}
      offline={hasTasks ? <OfflineFeatureNotice onGoToMyTasks={goToTasks} /> : undefined}
    >
      <NoticeState icon="bell" title={emptyTitle} body={emptyBody} />
    </NoRows>
  );
}

/** Customers find their tasks on the home screen, performers on the tab beside this one. */
function useGoToTasks(isTab: boolean): (() => void) | undefined {
  const navigation = useNavigation<{ navigate: (route: "Home" | "Shifts") => void }>();
  const mode = useCurrentMode();
  if (mode === "customer") return () => navigation.navigate("Home");
  return isTab ? () => navigation.navigate("Shifts") : undefined;
}

import { useNavigation } from "@react-navigation/native";
import { useStaffBinding } from "#/api/staffNotifications";
import { Touchable } from "#/ui/kit/Touchable";
import { NoticeStrip } from "#/ui/notices/NoticeStrip";

/** Shows nothing to users who aren't staff. */
export function StaffNotificationsLink() {
  const navigation = useNavigation();
  if (!useStaffBinding().data?.linked) return null;
  return (
    <Touchable
      aria-label="Служебные события"
      onPress={() => navigation.navigate("StaffNotifications")}
    >
      <NoticeStrip icon="shield-check" text="Служебные события" leads />
    </Touchable>
  );
}

import { useNavigation } from "@react-navigation/native";
import { StyleSheet } from "react-native";
import { useSupportUnreadCount } from "../../api/support";
import { support } from "../../i18n/ru/support";
import { Row } from "../kit/Row";
import { CountBadge } from "./CountBadge";

/** The way to support among other rows, with the answers that wait there. */
export function SupportRow({ testID }: { testID: string }) {
  const navigation = useNavigation();
  const unread = useSupportUnreadCount().data?.count;
  return (
    <Row
      icon="life-buoy"
      title={support.entry.help}
      mark={
        <CountBadge
          count={unread}
          accessibilityLabel={`непрочитанных: ${unread}`}
          largest={9}
          style={styles.badge}
          testID="support-help-badge"
        />
      }
      onPress={() => navigation.navigate("SupportList")}
      testID={testID}
    />
  );
}

const styles = StyleSheet.create({ badge: { position: "relative" } });

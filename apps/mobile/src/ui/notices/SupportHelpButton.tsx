import { useNavigation } from "@react-navigation/native";
import { StyleSheet, View } from "react-native";
import { useSupportUnreadCount } from "../../api/support";
import { support } from "../../i18n/ru/support";
import { Button } from "../kit/Button";
import { CountBadge } from "./CountBadge";

export function SupportHelpButton({ testID }: { testID?: string }) {
  const navigation = useNavigation();
  const unread = useSupportUnreadCount().data?.count;
  return (
    <View>
      <Button
        label={support.entry.help}
        variant="ghost"
        onPress={() => navigation.navigate("SupportList")}
        testID={testID}
      />
      <CountBadge
        count={unread}
        accessibilityLabel={`непрочитанных: ${unread}`}
        largest={9}
        style={styles.badge}
        testID="support-help-badge"
      />
    </View>
  );
}

const styles = StyleSheet.create({ badge: { top: -6, right: -6 } });

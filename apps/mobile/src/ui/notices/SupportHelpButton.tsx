/*
 * Lays the unread badge over the corner of a button that opens the support list.
 */
import { useNavigation } from "@react-navigation/native";
import { StyleSheet, View } from "react-native";
import { support } from "#/i18n/ru/support";
import { Button } from "../kit/Button";
import { SupportBadge } from "./SupportBadge";

export function SupportHelpButton({ testID }: { testID?: string }) {
  const navigation = useNavigation();
  return (
    <View>
      <Button
        label={support.entry.help}
        variant="ghost"
        onPress={() => navigation.navigate("SupportList")}
        testID={testID}
      />
      <SupportBadge style={styles.badge} />
    </View>
  );
}

/**
 * CountBadge is positioned absolutely, so these offsets put it 6 points beyond the wrapping View's
 * top and right edges.
 */
const styles = StyleSheet.create({ badge: { top: -6, right: -6 } });

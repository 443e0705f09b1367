import { useNavigation } from "@react-navigation/native";
import { StyleSheet } from "react-native";
import { support } from "#/i18n/ru/support";
import { Row } from "../kit/Row";
import { SupportBadge } from "./SupportBadge";

/** The way to support among other rows, with the answers that wait there. */
export function SupportRow({ testID }: { testID: string }) {
  const navigation = useNavigation();
  return (
    <Row
      icon="life-buoy"
      title={support.entry.help}
      mark={<SupportBadge style={styles.badge} />}
      onPress={() => navigation.navigate("SupportList")}
      testID={testID}
    />
  );
}

const styles = StyleSheet.create({ badge: { position: "relative" } });

import { StyleSheet, View } from "react-native";
import { space } from "../metrics";
import { Text } from "./Text";

/** The title and the explanation at the top of a sheet. */
export const SheetHead = ({ title, text }: { title: string; text: string }) => (
  <View style={styles.head}>
    <Text role="heading" variant="heading">
      {title}
    </Text>
    <Text variant="label" color="textSecondary">
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({ head: { gap: space.line } });

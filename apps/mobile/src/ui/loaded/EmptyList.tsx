import { StyleSheet } from "react-native";
import { Text } from "../kit/Text";

/** Stands in for a list's rows while there are none. */
export const EmptyList = ({ text }: { text: string }) => (
  <Text color="textSecondary" style={styles.text}>
    {text}
  </Text>
);

const styles = StyleSheet.create({ text: { paddingVertical: 48, textAlign: "center" } });

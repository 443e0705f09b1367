import { StyleSheet, View } from "react-native";
import { space } from "../metrics";
import { FieldHelpButton, type FieldHelpEntry } from "./FieldHelp";
import { Text } from "./Text";

type Props = { label: string; entry?: FieldHelpEntry };

export function FieldLabel({ label, entry }: Props) {
  return (
    <View style={styles.row}>
      <Text variant="label" color="textSecondary" style={styles.label}>
        {label}
      </Text>
      {entry && <FieldHelpButton entry={entry} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: space.line },
  label: { flexShrink: 1 },
});

/*
 * Draws a field's label in one row with an optional help button and character count. The button
 * needs a `FieldHelpProvider` above it to show anything.
 */
import { StyleSheet, View } from "react-native";
import { space } from "../metrics";
import { FieldHelpButton, type FieldHelpEntry } from "./FieldHelp";
import { Text } from "./Text";

/** How many characters are typed, of how many: "8/12". */
export type FieldCount = { typed: number; of: number; isRight: boolean };

type Props = { label: string; entry?: FieldHelpEntry; count?: FieldCount };

/**
 * The caller decides `isRight`; the typed number is not compared with the limit here, so 12/12
 * turns green only if told to.
 */
export function FieldLabel({ label, entry, count }: Props) {
  return (
    <View style={styles.row}>
      <Text variant="label" color="textSecondary" style={styles.label}>
        {label}
      </Text>
      {entry && <FieldHelpButton entry={entry} />}
      {count && (
        <Text
          variant="label"
          color={count.isRight ? "success" : "textTertiary"}
          style={styles.count}
        >
          {count.typed}/{count.of}
        </Text>
      )}
    </View>
  );
}

/**
 * The automatic margin pushes the count to the row's far end.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: space.line },
  label: { flexShrink: 1 },
  count: { marginLeft: "auto" },
});

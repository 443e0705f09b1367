import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { space } from "../metrics";
import { FieldLabel } from "./FieldLabel";

type Props = {
  label: string;
  /** Only screen readers get the label: the chips explain themselves. */
  isLabelHidden?: boolean;
  /** Several chips may be chosen. */
  multiple?: boolean;
  /** Marks the row of chips. */
  testID?: string;
  children: ReactNode;
};

/** Chips that answer one question. */
export function ChipGroup(props: Props) {
  const { label, isLabelHidden = false, multiple = false, testID, children } = props;
  return (
    <View role={multiple ? "group" : "radiogroup"} aria-label={label} style={styles.column}>
      {!isLabelHidden && <FieldLabel label={label} />}
      <View testID={testID} style={styles.chips}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.item },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: space.item },
});

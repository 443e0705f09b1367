import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { FieldLabel } from "../../../../ui/kit/FieldLabel";
import { space } from "../../../../ui/metrics";

type Props = {
  label: string;
  /** Hidden where the chips speak for themselves. */
  isLabelHidden?: boolean;
  /** Several chips may be chosen. */
  multiple?: boolean;
  children: ReactNode;
};

/** Chips that answer one question. */
export const ChipGroup = ({ label, isLabelHidden = false, multiple = false, children }: Props) => (
  <View role={multiple ? "group" : "radiogroup"} aria-label={label} style={styles.column}>
    {!isLabelHidden && <FieldLabel label={label} />}
    <View style={styles.chips}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  column: { gap: space.item },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: space.item },
});

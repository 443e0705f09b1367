import { Children, type ReactNode } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { space } from "../metrics";

type Props = {
  /** A field's least width in normal type. A field with less room moves below the others. */
  least?: number;
  children: ReactNode;
};

/** Short fields side by side, as long as there is room for their words. */
export function Beside({ least = 124, children }: Props) {
  const { fontScale } = useWindowDimensions();
  const field = {
    flexGrow: 1,
    flexBasis: least * Math.max(1, fontScale),
    minWidth: 0,
    maxWidth: "100%",
  } as const;
  return (
    <View style={styles.row}>
      {Children.map(children, (child) => (
        <View style={field}>{child}</View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  // A label that wraps must not push its field below the neighbour's.
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-end", gap: space.row },
});

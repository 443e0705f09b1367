import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { size, space } from "../metrics";
import { Text } from "./Text";

type Props = {
  title: string;
  /** At the end of the row. */
  trailing?: ReactNode;
};

/** The header row of a screen that a tab opens. */
export const TabHeader = ({ title, trailing }: Props) => (
  <View style={styles.row}>
    <Text role="heading" variant="title" style={styles.title}>
      {title}
    </Text>
    {trailing}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    minHeight: size.header,
    paddingHorizontal: space.screen,
  },
  title: { flexShrink: 1 },
});

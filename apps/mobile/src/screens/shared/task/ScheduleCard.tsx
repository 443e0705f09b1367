import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Card } from "../../../ui/kit/Card";

/** Holds `TimingRow`s. */
export const ScheduleCard = ({ children }: { children: ReactNode }) => (
  <Card style={styles.card}>
    <View style={styles.rows}>{children}</View>
  </Card>
);

const styles = StyleSheet.create({
  card: { paddingVertical: 0, overflow: "hidden" },
  // Each row begins with a line; the first one's lies outside the card.
  rows: { marginTop: -StyleSheet.hairlineWidth },
});

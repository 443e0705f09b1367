import type { NotificationCategory } from "@quorvel/contract/notifications";
import { StyleSheet, View } from "react-native";
import { FilterChips } from "#/ui/kit/FilterChips";
import { space } from "#/ui/metrics";
import { CATEGORIES } from "./categories";

const names = Object.keys(CATEGORIES) as NotificationCategory[];

type Chip = { key: NotificationCategory | "all"; label: string };
const chips: Chip[] = [
  { key: "all", label: "Все" },
  ...names.map((key) => ({ key, label: CATEGORIES[key].label })),
];

type Props = {
  /** Undefined means all. */
  category: NotificationCategory | undefined;
  onChange: (category: NotificationCategory | undefined) => void;
};

export const CategoryChips = ({ category, onChange }: Props) => (
  <View style={styles.row}>
    <FilterChips
      options={chips}
      value={category ?? "all"}
      onChange={(key) => onChange(key === "all" ? undefined : key)}
      testPrefix="notifications-category"
      edgePadding={space.screen}
      quiet
    />
  </View>
);

const styles = StyleSheet.create({
  // Reaches the screen's sides.
  row: { marginHorizontal: -space.screen },
});

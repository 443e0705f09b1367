import { StyleSheet, View } from "react-native";
import { history_filter } from "#/i18n/ru/mode/customer/history_filter";
import { FilterChips } from "#/ui/kit/FilterChips";
import { space } from "#/ui/metrics";
import { periods } from "../periods";
import type { HistoryFilter } from "./CustomerHomeScreen";

const outcomes = [
  { key: "all", label: history_filter.outcome_all },
  { key: "completed", label: history_filter.outcome_completed },
  { key: "cancelled", label: history_filter.outcome_cancelled },
  { key: "refunded", label: history_filter.outcome_refunded },
  { key: "disputed", label: history_filter.outcome_disputed },
] as const;

type Props = { value: HistoryFilter; onChange: (filter: HistoryFilter) => void };

export function HistoryFilters({ value, onChange }: Props) {
  return (
    <View style={styles.rows}>
      <FilterChips
        options={outcomes}
        value={value.outcome}
        onChange={(outcome) => onChange({ ...value, outcome })}
        testPrefix="cust-history-outcome"
        edgePadding={space.screen}
      />
      <FilterChips
        options={periods}
        value={value.period}
        onChange={(period) => onChange({ ...value, period })}
        testPrefix="cust-history-period"
        edgePadding={space.screen}
      />
    </View>
  );
}

const styles = StyleSheet.create({ rows: { gap: space.item, paddingTop: space.row } });

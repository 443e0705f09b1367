import type { CustomerDocumentsPeriod } from "@quorvel/contract/service-acts";
import { StyleSheet, View } from "react-native";
import { documents as texts } from "#/i18n/ru/mode/customer/documents";
import { FilterChips } from "#/ui/kit/FilterChips";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { periods } from "../../periods";
import type { PaperKind } from "./usePapers";

export type PaperFilter = { period: CustomerDocumentsPeriod; kind: PaperKind };

type Props = {
  value: PaperFilter;
  onChange: (filter: PaperFilter) => void;
  /** There are monthly documents, which have a filter of their own. */
  hasClosing: boolean;
  offersClosing: boolean;
};

const kinds = [
  { key: "all", label: texts.filter_kind_all },
  { key: "income", label: texts.filter_kind_income },
  { key: "refund", label: texts.filter_kind_refund },
  { key: "npd", label: texts.filter_kind_npd },
] as const;

const withClosing = [...kinds, { key: "closing", label: texts.filter_kind_closing }] as const;

export const PaperFilters = ({ value, onChange, hasClosing, offersClosing }: Props) => (
  <View style={styles.rows}>
    {hasClosing && (
      <Text variant="label" color="textSecondary">
        {texts.receipts_period}
      </Text>
    )}
    <View style={styles.wide}>
      <FilterChips
        options={periods}
        value={value.period}
        onChange={(period) => onChange({ ...value, period })}
        testPrefix="cust-docs-period"
        edgePadding={space.screen}
        quiet
      />
    </View>
    <View style={styles.wide}>
      <FilterChips<PaperKind>
        options={offersClosing ? withClosing : kinds}
        value={value.kind}
        onChange={(kind) => onChange({ ...value, kind })}
        testPrefix="cust-docs-kind"
        edgePadding={space.screen}
        quiet
      />
    </View>
  </View>
);

const styles = StyleSheet.create({
  rows: { gap: space.item },
  wide: { marginHorizontal: -space.screen },
});

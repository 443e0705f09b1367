import type {
  CustomerPaymentItem,
  CustomerPaymentsQuery,
  CustomerPaymentsSummary,
} from "@quorvel/contract/payments";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { customerPaymentsKey } from "#/api/keys";
import { useCustomerPayments } from "#/api/payments";
import { formatPaidPrice } from "#/i18n/money";
import { payments as texts } from "#/i18n/ru/mode/customer/payments";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";
import { Card } from "#/ui/kit/Card";
import { FilterChips } from "#/ui/kit/FilterChips";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Sum } from "#/ui/kit/Sum";
import { EmptyList } from "#/ui/loaded/EmptyList";
import { PagedList } from "#/ui/loaded/PagedList";
import { space } from "#/ui/metrics";
import { OfflineFeatureNotice } from "#/ui/notices/OfflineFeatureNotice";
import { periods } from "../../periods";
import { PaymentCard } from "./PaymentCard";

type Filter = Pick<CustomerPaymentsQuery, "period" | "status">;

const statuses = [
  { key: "all", label: texts.filter_status_all },
  { key: "held", label: texts.status.held },
  { key: "charged", label: texts.status.charged },
  { key: "refunded", label: texts.status.refunded },
] as const;

/** The customer's payments, one for each task. */
export function CustomerPaymentsScreen() {
  const { navigate } = useStack<CustomerStackParams>();
  const [filter, setFilter] = useState<Filter>({ period: "all", status: "all" });
  const list = useCustomerPayments(filter.period, filter.status);
  // A payment leads to its task, where the customer may have paid meanwhile.
  useOutdatedOnFocus(customerPaymentsKey(filter.period, filter.status));
  const open = (payment: CustomerPaymentItem) => navigate("PaymentDetail", { payment });
  return (
    <InnerScreen title={texts.title}>
      <View style={styles.filters}>
        <FilterChips
          options={periods}
          value={filter.period}
          onChange={(period) => setFilter({ ...filter, period })}
          testPrefix="pay-period"
          edgePadding={space.screen}
          quiet
        />
        <FilterChips
          options={statuses}
          value={filter.status}
          onChange={(status) => setFilter({ ...filter, status })}
          testPrefix="pay-status"
          edgePadding={space.screen}
          quiet
        />
      </View>
      <PagedList
        joined
        key={`${filter.period} ${filter.status}`}
        query={list}
        items={list.data?.pages.flatMap(({ items }) => items)}
        empty={<EmptyList text={texts.empty} />}
        failedText={texts.load_error}
        offline={<OfflineFeatureNotice onGoToMyTasks={() => navigate("Home")} />}
        keyExtractor={({ taskId }) => taskId}
        renderItem={({ item }) => <PaymentCard payment={item} onOpen={open} />}
        ListHeaderComponent={<Summary summary={list.data?.pages[0]?.summary} />}
      />
    </InnerScreen>
  );
}

/** The sums stand one below the other: a company's are too long to fit side by side. */
function Summary({ summary }: { summary: CustomerPaymentsSummary | undefined }) {
  if (!summary) return null;
  return (
    <View style={styles.summary}>
      <Card style={styles.sums}>
        <Sum label={texts.summary_holds} value={formatPaidPrice(summary.activeHoldsKop)} />
        <Sum label={texts.summary_charged} value={formatPaidPrice(summary.chargedTotalKop)} total />
        <Sum label={texts.summary_refunding} value={formatPaidPrice(summary.refundingKop)} />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  filters: { gap: space.item, paddingTop: space.row },
  summary: { paddingBottom: space.row },
  sums: { gap: 2, paddingVertical: space.row },
});

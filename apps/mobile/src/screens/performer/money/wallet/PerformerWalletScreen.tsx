import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { myLimitsKey, payoutStatusKey } from "#/api/keys";
import { usePayoutHistory, usePayoutStatus, usePayoutsActive } from "#/api/payouts";
import { useMyLimits } from "#/api/performer";
import { wallet } from "#/i18n/ru/mode/performer/wallet";
import type { PerformerStackParams, PerformerTabsParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";
import { Tabs } from "#/ui/kit/Tabs";
import { PagedList } from "#/ui/loaded/PagedList";
import { space } from "#/ui/metrics";
import { NoticeState } from "#/ui/notices/NoticeState";
import { OfflineFeatureNotice } from "#/ui/notices/OfflineFeatureNotice";
import { useNow } from "#/ui/useNow";
import { TabScreen } from "../../TabScreen";
import { deriveActiveModel, deriveHistoryModel } from "../payout/payoutCard";
import { NpdLimitBar } from "./NpdLimitBar";
import { StatusLink } from "./StatusLink";
import { WalletCard } from "./WalletCard";

const tabs = [
  { key: "active", label: wallet.tab_active },
  { key: "history", label: wallet.tab_history },
] as const;

/** The performer's payouts, active and past. */
export function PerformerWalletScreen() {
  const navigation = useStack<PerformerStackParams & PerformerTabsParams>();
  const [tab, setTab] = useState<"active" | "history">("active");
  const active = usePayoutsActive();
  const history = usePayoutHistory({ limit: 20 });
  const status = usePayoutStatus().data;
  const now = useNow(60_000);

  const awaitingSmz = status?.actions.some(({ kind }) => kind === "register_smz");
  const isActive = tab === "active";
  const models = isActive
    ? active.data?.items.map((item) => deriveActiveModel(item, now, awaitingSmz))
    : history.data?.pages.flatMap(({ items }) => items.map(deriveHistoryModel));
  const open = (payoutId: string) => navigation.navigate("PerformerPayoutDetail", { payoutId });

  return (
    <TabScreen title={wallet.title}>
      <Tabs tabs={tabs} value={tab} onChange={setTab} testPrefix="wallet-tab" />
      <PagedList
        key={tab}
        joined
        query={isActive ? active : history}
        items={models}
        empty={
          <NoticeState
            icon="wallet"
            title={isActive ? wallet.active_empty : wallet.history_empty}
            body={isActive ? wallet.active_empty_body : wallet.history_empty_body}
          />
        }
        failedText={wallet.load_error}
        offline={<OfflineFeatureNotice onGoToMyTasks={() => navigation.navigate("Shifts")} />}
        retryTestID="perf-wallet-retry"
        moreLabel={wallet.load_more}
        keyExtractor={({ payoutId }) => payoutId}
        renderItem={({ item }) => <WalletCard model={item} onOpen={open} />}
        ListHeaderComponent={<Overview />}
        testID="perf-wallet-list"
      />
    </TabScreen>
  );
}

function Overview() {
  const navigation = useStack<PerformerStackParams>();
  const status = usePayoutStatus().data;
  const income = useMyLimits().data?.npdIncome;
  // No live event tells that these have changed.
  useOutdatedOnFocus(payoutStatusKey);
  useOutdatedOnFocus(myLimitsKey());
  return (
    <View style={styles.overview}>
      <StatusLink status={status} onPress={() => navigation.navigate("PerformerPayoutStatus")} />
      {income && (
        <NpdLimitBar income={income} onPress={() => navigation.navigate("PerformerLimits")} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ overview: { gap: space.item, paddingBottom: space.row } });

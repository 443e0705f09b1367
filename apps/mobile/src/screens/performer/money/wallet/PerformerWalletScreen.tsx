import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { myLimitsKey, payoutStatusKey } from "../../../../api/keys";
import { usePayoutHistory, usePayoutStatus, usePayoutsActive } from "../../../../api/payouts";
import { useMyLimits } from "../../../../api/performer";
import { useIsOnline } from "../../../../base/connectivity";
import { wallet } from "../../../../i18n/ru/mode/performer/wallet";
import type { PerformerStackParams, PerformerTabsParams } from "../../../../navigation/params";
import { useStack } from "../../../../navigation/useStack";
import { useOutdatedOnFocus } from "../../../../ui/form/useOutdatedOnFocus";
import { LoadingIndicator } from "../../../../ui/kit/LoadingIndicator";
import { Tabs } from "../../../../ui/kit/Tabs";
import { EmptyList } from "../../../../ui/loaded/EmptyList";
import { LoadFailed } from "../../../../ui/loaded/LoadFailed";
import { PagedList } from "../../../../ui/loaded/PagedList";
import { space } from "../../../../ui/metrics";
import { OfflineFeatureNotice } from "../../../../ui/notices/OfflineFeatureNotice";
import { TabScreen } from "../../TabScreen";
import { deriveActiveModel, deriveHistoryModel } from "../payout/payoutCard";
import { NpdLimitBar } from "./NpdLimitBar";
import { StatusLink } from "./StatusLink";
import { WalletCard } from "./WalletCard";

const tabs = [
  { key: "active", label: wallet.tab_active },
  { key: "history", label: wallet.tab_history },
] as const;

/** The performer's money: on its way, and what became of it. */
export function PerformerWalletScreen() {
  const navigation = useStack<PerformerStackParams>();
  const [tab, setTab] = useState<"active" | "history">("active");
  const active = usePayoutsActive();
  const history = usePayoutHistory({ limit: 20 });
  const status = usePayoutStatus().data;

  const awaitingSmz = status?.actions.some(({ kind }) => kind === "register_smz");
  const isActive = tab === "active";
  const models = isActive
    ? active.data?.items.map((item) => deriveActiveModel(item, awaitingSmz))
    : history.data?.pages.flatMap(({ items }) => items.map(deriveHistoryModel));
  const open = (payoutId: string) => navigation.navigate("PerformerPayoutDetail", { payoutId });

  return (
    <TabScreen title={wallet.title}>
      <Tabs tabs={tabs} value={tab} onChange={setTab} testPrefix="wallet-tab" />
      <PagedList
        key={tab}
        {...(!isActive && { pages: history })}
        moreLabel={wallet.load_more}
        data={models}
        keyExtractor={({ payoutId }) => payoutId}
        renderItem={({ item }) => <WalletCard model={item} onOpen={open} />}
        ListHeaderComponent={<Overview />}
        ListEmptyComponent={
          <NoPayouts
            query={isActive ? active : history}
            text={isActive ? wallet.active_empty : wallet.history_empty}
          />
        }
        testID="perf-wallet-list"
      />
    </TabScreen>
  );
}

function Overview() {
  const navigation = useStack<PerformerStackParams>();
  const status = usePayoutStatus().data;
  const income = useMyLimits().data?.npdIncome;
  // No event tells that these have changed.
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

type NoPayoutsProps = {
  query: { isPending: boolean; isError: boolean; refetch: () => Promise<unknown> };
  text: string;
};

/** Whoever waits for money must not read that there is none only because the list didn't come. */
function NoPayouts({ query, text }: NoPayoutsProps) {
  const navigation = useStack<PerformerTabsParams>();
  const isOnline = useIsOnline();
  if (!isOnline) {
    return <OfflineFeatureNotice onGoToMyTasks={() => navigation.navigate("Shifts")} />;
  }
  if (query.isError) {
    return (
      <LoadFailed
        text={wallet.load_error}
        onRetry={() => void query.refetch()}
        testID="perf-wallet-retry"
      />
    );
  }
  return query.isPending ? <LoadingIndicator /> : <EmptyList text={text} />;
}

const styles = StyleSheet.create({ overview: { gap: space.row, paddingBottom: space.block } });

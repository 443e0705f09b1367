import type {
  TasksHistoryOutcome,
  TasksHistoryPeriod,
  TasksMyActiveFilter,
} from "@quorvel/contract/task-lists";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { tabs as texts } from "#/i18n/ru/mode/customer/tabs";
import { OfflineStatusBanner } from "#/offline/OfflineStatusBanner";
import { StoreDemoBanner } from "#/ui/demo/StoreDemoBanner";
import { Tabs } from "#/ui/kit/Tabs";
import { CreateButton } from "./CreateButton";
import { HistoryFilters } from "./HistoryFilters";
import { HomeHeader } from "./HomeHeader";
import { TaskList } from "./TaskList";

const tabs = [
  { key: "active", label: texts.active },
  { key: "history", label: texts.history },
] as const;

export type HistoryFilter = { outcome: TasksHistoryOutcome; period: TasksHistoryPeriod };

/** The customer's own tasks. */
export function CustomerHomeScreen() {
  const { top } = useSafeAreaInsets();
  const [tab, setTab] = useState<TasksMyActiveFilter>("active");
  const [filter, setFilter] = useState<HistoryFilter>({ outcome: "all", period: "all" });
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <HomeHeader />
      <StoreDemoBanner />
      <OfflineStatusBanner />
      <Tabs tabs={tabs} value={tab} onChange={setTab} testPrefix="customer-home-tab" />
      {tab === "active" ? (
        <TaskList tab="active" />
      ) : (
        <>
          <HistoryFilters value={filter} onChange={setFilter} />
          <TaskList tab="history" filter={filter} />
        </>
      )}
      <CreateButton />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });

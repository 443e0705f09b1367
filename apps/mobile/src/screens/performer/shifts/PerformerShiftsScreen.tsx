import type { TaskStatus } from "@quorvel/contract/shared";
import type { TasksMyActiveFilter, TasksMyActiveItem } from "@quorvel/contract/task-lists";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useMyTasks } from "#/api/tasks";
import { shifts } from "#/i18n/ru/mode/performer/shifts";
import type { PerformerStackParams, PerformerTabsParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { OfflineStatusBanner } from "#/offline/OfflineStatusBanner";
import { Row, Rows } from "#/ui/kit/Row";
import { Tabs } from "#/ui/kit/Tabs";
import { PagedList } from "#/ui/loaded/PagedList";
import { space } from "#/ui/metrics";
import { NoticeState } from "#/ui/notices/NoticeState";
import { TabScreen } from "../TabScreen";
import { ShiftCard } from "./ShiftCard";

const tabs = [
  { key: "active", label: shifts.tab_active },
  { key: "history", label: shifts.tab_history },
] as const;

const ACTIVE_STATUSES: readonly TaskStatus[] = [
  "accepted",
  "in_progress",
  "pending_review",
  "disputed",
];

const isActive = ({ status }: TasksMyActiveItem) => ACTIVE_STATUSES.includes(status);
const itemsOf = ({ data }: ReturnType<typeof useMyTasks>) =>
  data?.pages.flatMap(({ items }) => items) ?? [];

/** The tasks that the performer took. */
export function PerformerShiftsScreen() {
  const [tab, setTab] = useState<TasksMyActiveFilter>("active");
  // Both are read at once, so that the other tab opens with its tasks.
  const lists = {
    active: useMyTasks("active", "performer"),
    history: useMyTasks("history", "performer"),
  };
  const ongoing = itemsOf(lists.active);
  const past = itemsOf(lists.history);
  const pastIds = new Set(past.map(({ id }) => id));
  const items = {
    active: ongoing.filter(isActive),
    // The server counts confirmed work as active until it is paid, which may take a day.
    history: [...ongoing.filter((task) => !isActive(task) && !pastIds.has(task.id)), ...past],
  };
  return (
    <TabScreen title={shifts.title}>
      <Tabs tabs={tabs} value={tab} onChange={setTab} testPrefix="perf-shifts-tab" />
      <OfflineStatusBanner />
      <TaskList key={tab} list={lists[tab]} items={items[tab]} isHistory={tab === "history"} />
    </TabScreen>
  );
}

type ListProps = {
  list: ReturnType<typeof useMyTasks>;
  items: TasksMyActiveItem[];
  isHistory: boolean;
};

function TaskList({ list, items, isHistory }: ListProps) {
  const navigation = useStack<PerformerStackParams>();
  const open = (taskId: string) =>
    navigation.navigate(isHistory ? "PerformerDone" : "PerformerTaskDetail", { taskId });

  return (
    <PagedList
      query={list}
      items={items}
      empty={isHistory ? <EmptyHistory /> : <NoTasks />}
      failedText={isHistory ? shifts.history_loading_error : shifts.loading_error}
      moreLabel={shifts.load_more}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => <ShiftCard item={item} isHistory={isHistory} onOpen={open} />}
      ListHeaderComponent={isHistory ? <CancellationsLink /> : null}
      refreshing={list.isRefetching}
      onRefresh={() => void list.refetch()}
      testID={isHistory ? "perf-history-list" : "perf-shifts-list"}
    />
  );
}

function CancellationsLink() {
  const navigation = useStack<PerformerStackParams>();
  return (
    <View style={styles.link}>
      <Rows>
        <Row
          title={shifts.cancellations_link}
          hint={shifts.cancellations_hint}
          onPress={() => navigation.navigate("PerformerCancellations")}
          testID="perf-shifts-cancellations-link"
        />
      </Rows>
    </View>
  );
}

const EmptyHistory = () => (
  <NoticeState
    icon="check-check"
    title={shifts.history_empty_title}
    body={shifts.history_empty_body}
  />
);

function NoTasks() {
  const navigation = useStack<PerformerTabsParams>();
  return (
    <NoticeState
      icon="clipboard-list"
      title={shifts.empty_title}
      body={shifts.empty_body}
      ctaLabel={shifts.empty_cta}
      ctaVariant="primary"
      onCta={() => navigation.navigate("Feed")}
      ctaTestID="perf-shifts-open-feed"
    />
  );
}

const styles = StyleSheet.create({ link: { paddingBottom: space.block } });

import type { TasksMyActiveFilter, TasksMyActiveItem } from "@quorvel/contract/task-lists";
import { useQueryClient } from "@tanstack/react-query";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useRequiresIp } from "#/api/categories";
import { myTasksKey, taskKey } from "#/api/keys";
import { refresh } from "#/api/request/refresh";
import { useMyTasks } from "#/api/tasks";
import { customer } from "#/i18n/ru/mode/customer";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";
import { PagedList } from "#/ui/loaded/PagedList";
import { routeToCustomerTask } from "../taskStage";
import { CREATE_BUTTON_ROOM } from "./CreateButton";
import type { HistoryFilter } from "./CustomerHomeScreen";
import { EmptyTasks } from "./EmptyTasks";
import { TaskCard } from "./TaskCard";

type Props = { tab: TasksMyActiveFilter; filter?: HistoryFilter };

export function TaskList({ tab, filter }: Props) {
  const navigation = useStack<CustomerStackParams>();
  const list = useMyTasks(tab, "customer", { filters: filter });
  const requiresIp = useRequiresIp();
  const { bottom } = useSafeAreaInsets();
  useOutdatedOnFocus(myTasksKey(tab, "customer", filter));

  const cache = useQueryClient();
  const open = ({ id, status }: TasksMyActiveItem) => {
    // The list may be newer than the stored task.
    refresh(cache, [taskKey(id)]);
    routeToCustomerTask(navigation, id, status);
  };
  return (
    <PagedList
      query={list}
      items={list.data?.pages.flatMap((page) => page.items)}
      empty={<EmptyTasks tab={tab} />}
      failedText={customer.load_error}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <TaskCard
          item={item}
          isTransport={requiresIp(item.category, item.subcategoryId)}
          onOpen={open}
        />
      )}
      onEndReachedThreshold={0.3}
      refreshing={list.isRefetching}
      onRefresh={() => void list.refetch()}
      initialNumToRender={8}
      // Draws few rows at a time, so that a slow phone stays responsive.
      maxToRenderPerBatch={3}
      updateCellsBatchingPeriod={16}
      contentContainerStyle={{ paddingBottom: bottom + CREATE_BUTTON_ROOM }}
      testID="customer-home-list"
    />
  );
}

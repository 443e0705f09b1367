import type { ObserverFeedTask } from "@quorvel/contract/observer";
import { memo, type ReactElement, useInsertionEffect, useRef } from "react";
import { FlatList, StyleSheet, useWindowDimensions, View } from "react-native";
import type { useObserverFeed } from "#/api/observer";
import { formatPrice } from "#/i18n/money";
import { observer } from "#/i18n/ru/mode/observer";
import { animateNextLayout } from "#/platform/window/motion";
import { Card } from "#/ui/kit/Card";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { useIsNarrow } from "#/ui/kit/useIsNarrow";
import { EmptyList } from "#/ui/loaded/EmptyList";
import { LoadFailed } from "#/ui/loaded/LoadFailed";
import { CategoryPin } from "#/ui/map/CategoryPin";
import { space } from "#/ui/metrics";
import { TaskLine } from "../ObserverTaskCard";
import { type CategoryNames, catNameOf } from "../taskTexts";

const texts = observer.feed;

type Props = {
  feed: ReturnType<typeof useObserverFeed>;
  isLoading: boolean;
  /** Scrolls away with the tasks. */
  head: ReactElement;
  names: CategoryNames;
  onSelect: (task: ObserverFeedTask, categoryName: string) => void;
};

/** The tasks of a zone, or why there are none. After a failure the next poll tries again. */
export function ObserverList({ feed, isLoading, head, names, onSelect }: Props) {
  const { data, errorUpdateCount } = feed;
  const tasks = data?.tasks ?? [];
  const keys = rowKeys(tasks);
  useGlidingRows(tasks);
  return (
    <FlatList
      data={tasks}
      keyExtractor={(_, at) => keys[at] ?? ""}
      renderItem={({ item }) => (
        <ObserverRow task={item} categoryName={catNameOf(item, names)} onSelect={onSelect} />
      )}
      ListHeaderComponent={head}
      ListHeaderComponentStyle={styles.head}
      ListEmptyComponent={
        isLoading ? (
          <LoadingIndicator fullScreen />
        ) : !data && errorUpdateCount > 0 ? (
          <LoadFailed text={texts.load_failed} />
        ) : (
          <EmptyList text={texts.empty} />
        )
      }
      windowSize={7}
      style={styles.list}
      contentContainerStyle={styles.content}
      testID="obs-feed-list"
    />
  );
}

/** The feed may hold a task twice, so its id alone is no key. */
function rowKeys(tasks: readonly ObserverFeedTask[]): string[] {
  const times = new Map<string, number>();
  return tasks.map(({ taskId }) => {
    const time = times.get(taskId) ?? 0;
    times.set(taskId, time + 1);
    return `${taskId}-${time}`;
  });
}

/**
 * Rows glide to their new places when tasks come, change or go. The animation has to be announced
 * before the change reaches the screen, which is when this kind of effect runs. On the map nothing
 * may fade in: the phone's map takes the picture of a new pin at once.
 */
function useGlidingRows(tasks: readonly ObserverFeedTask[]): void {
  const signature = tasks.map(({ taskId, displayStatus }) => `${taskId}:${displayStatus}`).join();
  const shown = useRef(signature);
  useInsertionEffect(() => {
    if (shown.current === signature) return;
    shown.current = signature;
    animateNextLayout();
  }, [signature]);
}

type RowProps = { task: ObserverFeedTask; categoryName: string; onSelect: Props["onSelect"] };

/** If less is left beside the price, as in large type, the price moves below the facts. */
const factsWidth = 120;

const ObserverRow = memo(function ObserverRow({ task, categoryName, onSelect }: RowProps) {
  const isNarrow = useIsNarrow();
  const { fontScale } = useWindowDimensions();
  return (
    <Touchable
      onPress={() => onSelect(task, categoryName)}
      testID={`obs-feed-task-${task.taskId.slice(0, 8)}`}
    >
      <Card style={styles.row}>
        <CategoryPin
          category={task.categoryCode}
          subcategoryCode={task.subcategoryCode}
          variant="flat"
          size={36}
        />
        <View style={styles.body}>
          <Text variant="cardTitle" numberOfLines={isNarrow ? 4 : 2}>
            {task.title}
          </Text>
          <View style={styles.offer}>
            <View style={[styles.facts, { flexBasis: factsWidth * fontScale }]}>
              <TaskLine task={task} categoryName={categoryName} />
            </View>
            <View style={styles.price}>
              <Text variant="small" color="textSecondary">
                {texts.price_label}
              </Text>
              <Text variant="cardTitle" color="payoutText">
                {formatPrice(task.priceTotalKop)}
              </Text>
            </View>
          </View>
        </View>
      </Card>
    </Touchable>
  );
});

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { flexGrow: 1, gap: space.item, padding: space.screen, paddingTop: space.item },
  // The chips scroll from one side of the screen to the other.
  head: { marginHorizontal: -space.screen },
  row: { flexDirection: "row", gap: space.row, padding: space.row },
  body: { flex: 1, gap: 4 },
  offer: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-end", columnGap: space.item },
  facts: { flexGrow: 1, flexShrink: 1 },
  price: { alignItems: "flex-end", marginLeft: "auto" },
});

import type { UseInfiniteQueryResult } from "@tanstack/react-query";
import type { ReactElement, ReactNode } from "react";
import { FlatList, ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { ruStrings } from "../../i18n/ruStrings";
import { space } from "../metrics";
import { BottomBar } from "./BottomBar";
import { Button } from "./Button";
import { LoadingIndicator } from "./LoadingIndicator";
import { PullToRefresh } from "./PullToRefresh";
import { Text } from "./Text";

type Paging = Pick<
  UseInfiniteQueryResult,
  | "isPending"
  | "isError"
  | "isFetching"
  | "isRefetching"
  | "hasNextPage"
  | "isFetchingNextPage"
  | "isFetchNextPageError"
  | "fetchNextPage"
>;

type Props<Item> = {
  query: Paging;
  /** Of all loaded pages, in their order. */
  items: readonly Item[];
  keyOf: (item: Item) => string;
  renderItem: (item: Item) => ReactElement;
  /** Scrolls above the rows. */
  header?: ReactElement | null;
  /** In the place of rows that don't exist: a sentence or a `NoticeState`. */
  empty: string | ReactElement;
  /** In the place of rows that couldn't be read, as a rule `LoadFailed`. */
  failed: ReactElement;
  /** Names a button for the next page, which else comes at the end of the rows alone. */
  moreLabel?: string;
  /** Pulling the list down calls it. */
  onRefresh?: () => void;
  /** The main buttons; they stay below the list. */
  bar?: ReactNode;
  testID?: string;
};

/** A list that the server gives page by page, in each of its states. */
export function PagedList<Item>({ bar, ...list }: Props<Item>) {
  const { query, items, failed } = list;
  const { bottom } = useSafeAreaInsets();
  const isLoading = query.isPending || (query.isError && query.isFetching);
  return (
    <>
      {items.length > 0 || !(isLoading || query.isError) ? (
        <Rows {...list} bottomEdge={bar ? 0 : bottom} />
      ) : isLoading ? (
        <LoadingIndicator fullScreen />
      ) : (
        <ScrollView contentContainerStyle={styles.whole}>{failed}</ScrollView>
      )}
      {bar ? <BottomBar>{bar}</BottomBar> : null}
    </>
  );
}

type RowsProps<Item> = Omit<Props<Item>, "bar" | "failed"> & { bottomEdge: number };

function Rows<Item>({ query, items, keyOf, renderItem, bottomEdge, ...rest }: RowsProps<Item>) {
  const { header, empty, moreLabel, onRefresh, testID } = rest;
  const { hasNextPage, isFetchingNextPage, isFetchNextPageError, isRefetching } = query;
  const more = () => {
    if (hasNextPage && !isFetchingNextPage) void query.fetchNextPage();
  };
  // The end is reached again whenever the spinner goes: without a network that would never stop.
  const buttonLabel = isFetchNextPageError ? ruStrings.common.retry : moreLabel;
  return (
    <FlatList
      data={items}
      keyExtractor={keyOf}
      renderItem={({ item }) => renderItem(item)}
      onEndReached={isFetchNextPageError ? null : more}
      onEndReachedThreshold={0.4}
      keyboardShouldPersistTaps="handled"
      ListHeaderComponent={header}
      ListEmptyComponent={
        typeof empty === "string" ? (
          <Text color="textSecondary" style={styles.sentence}>
            {empty}
          </Text>
        ) : (
          <View style={styles.notice}>{empty}</View>
        )
      }
      ListFooterComponent={
        isFetchingNextPage ? (
          <LoadingIndicator />
        ) : hasNextPage && buttonLabel ? (
          <Button label={buttonLabel} variant="ghost" onPress={more} />
        ) : null
      }
      {...(onRefresh && {
        refreshControl: <PullToRefresh refreshing={isRefetching} onRefresh={onRefresh} />,
      })}
      contentContainerStyle={[styles.rows, { paddingBottom: space.screen + bottomEdge }]}
      testID={testID}
    />
  );
}

const styles = StyleSheet.create({
  whole: { flexGrow: 1 },
  rows: { padding: space.screen, gap: 12 },
  sentence: { paddingVertical: 48, textAlign: "center" },
  // It has margins of its own.
  notice: { marginHorizontal: -space.screen },
});

import type { ReactNode } from "react";
import { FlatList, type FlatListProps, StyleSheet, View } from "react-native";
import { loadNextPage, type Pages } from "#/api/request/loadNextPage";
import { common } from "#/i18n/ru/common";
import { Button } from "../kit/Button";
import { LoadingIndicator } from "../kit/LoadingIndicator";
import { space } from "../metrics";
import { JoinedRow } from "./JoinedRow";
import { NoRows } from "./NoRows";
import type { NotLoadedLook } from "./NotLoaded";
import { NotRefreshed } from "./NotRefreshed";
import { heldData, type Reading } from "./reading";

type MaybePaged = Reading & Partial<Omit<Pages, "data" | "refetch">>;

type Own = "data" | "onEndReached" | "ListEmptyComponent" | "ListFooterComponent";

type Props<Item> = Omit<FlatListProps<Item>, Own> &
  NotLoadedLook & {
    /** A query with pages, or one that loads the whole list. */
    query: MaybePaged;
    items: readonly Item[] | undefined;
    /** Shown when the list is empty. */
    empty: ReactNode;
    /** Puts all rows into one card, instead of a card for each row. */
    joined?: boolean;
    /** The label of a button under the last row, which loads the next page at once. */
    moreLabel?: string;
  };

/**
 * A query's rows, or the reason why there are none. Loads the next page before the user reaches the
 * end. When reading the rows again fails, they stay, and a line above them says so.
 */
export function PagedList<Item>(props: Props<Item>) {
  const { query, items, empty, moreLabel, failedText, offline, retryTestID, ...list } = props;
  const { contentContainerStyle, joined = false, renderItem, ...rest } = list;
  const rows = heldData(query) === undefined ? [] : items;
  const loadMore = () => void (isPaged(query) && loadNextPage(query));
  // Every change at the list's end counts as reaching the end again. After a failed page that would
  // send requests to a failing server without end.
  const isStuck = query.isFetchNextPageError === true;
  const buttonLabel = isStuck ? common.retry : query.hasNextPage && moreLabel;
  return (
    <>
      {rows?.length ? <NotRefreshed query={query} /> : null}
      <FlatList
        windowSize={7}
        maxToRenderPerBatch={1}
        updateCellsBatchingPeriod={16}
        onEndReachedThreshold={0.4}
        {...rest}
        data={rows}
        renderItem={
          joined && renderItem
            ? (row) => (
                <JoinedRow isFirst={row.index === 0} isLast={row.index + 1 === rows?.length}>
                  {renderItem(row)}
                </JoinedRow>
              )
            : renderItem
        }
        onEndReached={isStuck ? undefined : loadMore}
        ListEmptyComponent={
          <NoRows query={query} failedText={failedText} offline={offline} retryTestID={retryTestID}>
            {empty}
          </NoRows>
        }
        ListFooterComponent={
          query.isFetchingNextPage ? (
            <LoadingIndicator />
          ) : buttonLabel ? (
            <Button label={buttonLabel} variant="ghost" onPress={loadMore} />
          ) : null
        }
        ListFooterComponentStyle={styles.footer}
        ItemSeparatorComponent={joined ? null : Gap}
        style={styles.whole}
        contentContainerStyle={[styles.content, contentContainerStyle]}
      />
    </>
  );
}

const isPaged = (query: MaybePaged): query is Reading & Pages => query.fetchNextPage !== undefined;

// A `gap` in the whole column would also separate the list's header from the first row.
const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  whole: { flex: 1 },
  content: { flexGrow: 1, padding: space.screen, paddingTop: space.block },
  footer: { paddingTop: space.row },
  gap: { height: space.row },
});

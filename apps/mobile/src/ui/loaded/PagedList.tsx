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
    /** Without pages for a list that comes as a whole. */
    query: MaybePaged;
    items: readonly Item[] | undefined;
    /** What an answer without rows means. */
    empty: ReactNode;
    /** The rows stand in one card, as a bank's history does, and not in cards of their own. */
    joined?: boolean;
    /** Of a button under the last row, for those who don't wait until the next page comes by itself. */
    moreLabel?: string;
  };

/**
 * A query's rows, or why there are none yet. It asks for its next page before its end is reached.
 * Rows stay when reading them again fails, which is told above them.
 */
export function PagedList<Item>(props: Props<Item>) {
  const { query, items, empty, moreLabel, failedText, offline, retryTestID, ...list } = props;
  const { contentContainerStyle, joined = false, renderItem, ...rest } = list;
  const rows = heldData(query) === undefined ? [] : items;
  const loadMore = () => void (isPaged(query) && loadNextPage(query));
  // The end is reached anew with every change of what stands there: a server in trouble would be
  // asked without end.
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

// The rows' own cells are as high as their content: a gap of the column would stand between the head
// and the rows, too.
const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  whole: { flex: 1 },
  content: { flexGrow: 1, padding: space.screen, paddingTop: space.block },
  footer: { paddingTop: space.row },
  gap: { height: space.row },
});

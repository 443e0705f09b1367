import { FlatList, type FlatListProps, StyleSheet, View } from "react-native";
import { loadNextPage, type Pages } from "../../api/loadNextPage";
import { Button } from "../kit/Button";
import { LoadingIndicator } from "../kit/LoadingIndicator";
import { space } from "../metrics";

type Props<Item> = Omit<FlatListProps<Item>, "onEndReached" | "ListFooterComponent"> & {
  /** Absent for a list that comes as a whole. */
  pages?: Pages;
  /** Of the button under the last row, for a page that didn't come by itself. */
  moreLabel: string;
};

/** A list that asks for its next page before its end is reached. */
export function PagedList<Item>({ pages, moreLabel, contentContainerStyle, ...list }: Props<Item>) {
  const loadMore = () => void (pages && loadNextPage(pages));
  return (
    <FlatList
      windowSize={7}
      maxToRenderPerBatch={1}
      updateCellsBatchingPeriod={16}
      onEndReachedThreshold={0.4}
      {...list}
      onEndReached={loadMore}
      ListFooterComponent={
        pages?.isFetchingNextPage ? (
          <LoadingIndicator />
        ) : pages?.hasNextPage ? (
          <Button label={moreLabel} variant="ghost" onPress={loadMore} />
        ) : null
      }
      ListFooterComponentStyle={styles.footer}
      ItemSeparatorComponent={Gap}
      style={styles.whole}
      contentContainerStyle={[styles.content, contentContainerStyle]}
    />
  );
}

// The rows' own cells are as high as their content: a gap of the column would stand between the head
// and the rows, too.
const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  whole: { flex: 1 },
  content: { flexGrow: 1, padding: space.screen, paddingTop: space.block },
  footer: { paddingTop: space.row },
  gap: { height: space.row },
});

import { StyleSheet } from "react-native";
import { useMyCancellations } from "#/api/payouts";
import { cancellations as texts } from "#/i18n/ru/mode/performer/cancellations";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Text } from "#/ui/kit/Text";
import { PagedList } from "#/ui/loaded/PagedList";
import { space } from "#/ui/metrics";
import { NoticeState } from "#/ui/notices/NoticeState";
import { CancellationCard } from "./CancellationCard";

/** The tasks that the performer gave up, and the risk points that each added. */
export function PerformerCancellationsScreen() {
  const cancellations = useMyCancellations({ limit: 20 });
  const items = cancellations.data?.pages.flatMap((page) => page.items) ?? [];
  return (
    <InnerScreen title={texts.title}>
      <PagedList
        query={cancellations}
        items={items}
        empty={
          <NoticeState
            icon="check-circle"
            title={texts.empty_title}
            body={texts.empty_body}
            testID="cancellations-empty"
          />
        }
        failedText={texts.load_error}
        moreLabel={texts.load_more}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <CancellationCard item={item} />}
        ListHeaderComponent={
          items.length > 0 ? (
            <Text variant="secondary" color="textSecondary" style={styles.hint}>
              {texts.header_hint}
            </Text>
          ) : null
        }
      />
    </InnerScreen>
  );
}

const styles = StyleSheet.create({ hint: { paddingBottom: space.block } });

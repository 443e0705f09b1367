/*
 * Shows a legal document as a virtualized list of Markdown blocks. The body is split into blocks,
 * and each block is drawn with the one before it at hand. The version and the archive note scroll
 * along as the list's header, and earlier editions, if there are any, as its footer. Opening an
 * edition is left to the caller through `onOpenEdition`.
 */
import type {
  LegalDocumentHistoryItem,
  LegalDocumentPublic,
} from "@quorvel/contract/legal-documents";
import { FlatList, StyleSheet, View } from "react-native";
import { legal } from "#/i18n/ru/legal";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { parseBlocks } from "#/ui/markdown/blocks";
import { MarkdownBlock } from "#/ui/markdown/MarkdownBlock";
import { useLegalLinkPress } from "#/ui/markdown/useLegalLinkPress";
import { size, space } from "#/ui/metrics";

const texts = legal.policy_doc;

/**
 * `DocumentText` collects these two props with a rest pattern and spreads them into
 * `EarlierEditions`, so a field added here reaches the footer without further changes.
 */
type History = { history: LegalDocumentHistoryItem[]; onOpenEdition: (version: string) => void };
type Props = History & { document: LegalDocumentPublic; isArchived: boolean };

/** Draws what is on screen and a little around it: some documents run over fifty pages. */
export function DocumentText({ document, isArchived, ...history }: Props) {
  const onLinkPress = useLegalLinkPress();
  // The blocks are keyed by their position, which fits because the text has no editing or
  // reordering. The first block gets `undefined` as its previous one.
  const blocks = parseBlocks(document.body);
  return (
    <FlatList
      // Lets the keyboard scroll the text.
      tabIndex={0}
      data={blocks}
      keyExtractor={(_, at) => `${at}`}
      renderItem={({ item, index }) => (
        <MarkdownBlock block={item} previous={blocks[index - 1]} onLinkPress={onLinkPress} />
      )}
      ListHeaderComponent={
        <View style={styles.head}>
          <Text variant="label" color="textSecondary">{`Версия ${document.version}`}</Text>
          {isArchived && (
            <Text variant="label" color="danger">
              {texts.archived_note}
            </Text>
          )}
        </View>
      }
      ListFooterComponent={history.history.length > 0 ? <EarlierEditions {...history} /> : null}
      contentContainerStyle={styles.text}
    />
  );
}

/**
 * `version` serves as the key, the test ID and the argument of `onOpenEdition`, so it has to be
 * unique within the history. An edition whose `effectiveAt` is null is listed without a date.
 */
function EarlierEditions({ history, onOpenEdition }: History) {
  return (
    <View style={styles.history}>
      <Text role="heading" variant="heading">
        {texts.history_title}
      </Text>
      <Text variant="label" color="textSecondary">
        {texts.history_hint}
      </Text>
      {history.map(({ version, effectiveAt }) => (
        <Touchable
          key={version}
          onPress={() => onOpenEdition(version)}
          testID={`policy-doc-history-${version}`}
          style={styles.edition}
        >
          <Text color="brandPrimary">{`Версия ${version}`}</Text>
          {effectiveAt !== null && (
            <Text variant="secondary" color="textSecondary">
              {utcDate(effectiveAt)}
            </Text>
          )}
        </Touchable>
      ))}
    </View>
  );
}

/**
 * Turns YYYY-MM-DD into DD.MM.YYYY by reversing the three parts. The day is taken in UTC, so 23:30
 * UTC on the 5th shows the 5th even on a phone where it is already the 6th. A string that can't be
 * parsed makes `toISOString` throw.
 */
const utcDate = (instant: string): string =>
  new Date(instant).toISOString().slice(0, 10).split("-").reverse().join(".");

const styles = StyleSheet.create({
  text: { padding: space.screen },
  head: { gap: 4, paddingBottom: space.block },
  history: { marginTop: 32, gap: 4 },
  edition: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    gap: space.row,
    minHeight: size.touch,
  },
});

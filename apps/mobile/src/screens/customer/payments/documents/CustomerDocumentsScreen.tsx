import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { fill } from "#/i18n/fill";
import { business_customer } from "#/i18n/ru/business_customer";
import { common } from "#/i18n/ru/common";
import { documents as texts } from "#/i18n/ru/mode/customer/documents";
import { service_acts } from "#/i18n/ru/service_acts";
import type { CustomerStackParams } from "#/navigation/params";
import { useParams } from "#/navigation/useParams";
import { useStack } from "#/navigation/useStack";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { size } from "#/ui/metrics";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { NoticeState } from "#/ui/notices/NoticeState";
import { MoreButton } from "./MoreButton";
import { type PaperFilter, PaperFilters } from "./PaperFilters";
import { PaperSections } from "./PaperSections";
import { type Papers, usePapers } from "./usePapers";

/** All receipts, acts and monthly documents of a customer, or those of one task. */
export function CustomerDocumentsScreen() {
  const taskId = useParams("CustomerDocuments")?.taskId;
  const [filter, setFilter] = useState<PaperFilter>({ period: "all", kind: "all" });
  const papers = usePapers({ taskId, ...filter });
  const isScoped = taskId !== undefined;
  const isFiltered = filter.period !== "all" || filter.kind !== "all";
  // The filters appear with the first answer, which decides which of them there are. Later they
  // stay.
  const isNew = papers.isLoading && !isFiltered;
  return (
    <InnerScreen title={texts.title} backTestID="cust-docs-back">
      {isNew ? (
        <LoadingIndicator fullScreen />
      ) : (
        <ScreenScroll contentContainerStyle={styles.content}>
          {isScoped && <TaskScope title={papers.receipts[0]?.taskTitle ?? ""} />}
          <PaperFilters
            value={filter}
            onChange={setFilter}
            hasClosing={papers.hasClosing && !isScoped}
            offersClosing={(papers.isBusiness && !isScoped) || papers.hasActs}
          />
          {papers.isLoading ? (
            <LoadingIndicator fullScreen />
          ) : (
            <Found papers={papers} isFiltered={isFiltered || isScoped} />
          )}
        </ScreenScroll>
      )}
    </InnerScreen>
  );
}

/** The task to which the papers belong, and a link to the papers of all tasks. */
function TaskScope({ title }: { title: string }) {
  const { navigate } = useStack<CustomerStackParams>();
  return (
    <View>
      <Text variant="bodyStrong" numberOfLines={4}>
        {fill(texts.task_scope, { title })}
      </Text>
      <Touchable
        role="link"
        onPress={() => navigate("CustomerDocuments")}
        testID="cust-docs-scope-reset"
        style={styles.reset}
      >
        <Text variant="bodyStrong" color="brandPrimary">
          {texts.task_scope_reset}
        </Text>
      </Touchable>
    </View>
  );
}

function Found({ papers, isFiltered }: { papers: Papers; isFiltered: boolean }) {
  const { failed, moreActs, isBusiness } = papers;
  const { receipts, npdReceipts, closing, acts } = papers;
  const isEmpty = [receipts, npdReceipts, closing.documents, acts].every(({ length }) => !length);
  return (
    <>
      {failed.map(({ title, query }) => (
        <InlineNotice
          key={title}
          tone="error"
          title={title}
          body={apiErrorMessage(query.error)}
          actionLabel={common.retry}
          onAction={() => void query.refetch()}
          loading={query.isFetching}
        />
      ))}
      {!isEmpty || failed.length > 0 ? (
        <PaperSections papers={papers} />
      ) : papers.areAllRead ? (
        <NoticeState
          icon="receipt-text"
          title={texts.empty_title}
          body={emptyText(isFiltered, isBusiness)}
        />
      ) : (
        <LoadingIndicator fullScreen />
      )}
      {moreActs && (
        <MoreButton
          list={moreActs}
          label={service_acts.next_page}
          testID="cust-docs-acts-load-more"
        />
      )}
      <Text variant="label" color="textSecondary">
        {isBusiness ? business_customer.documents_business_note : texts.note}
      </Text>
    </>
  );
}

function emptyText(isFiltered: boolean, isBusiness: boolean): string {
  if (isFiltered) return texts.empty_filtered;
  return isBusiness ? business_customer.documents_business_empty : texts.empty;
}

const styles = StyleSheet.create({
  content: { gap: 24 },
  reset: { alignSelf: "flex-start", minHeight: size.touch, justifyContent: "center" },
});

import type { CustomerDocumentsPeriod } from "@quorvel/contract/service-acts";
import { useState } from "react";
import { useBusinessProfile } from "#/api/business";
import {
  businessProfileKey,
  customerClosingDocumentsKey,
  customerFiscalReceiptsKey,
  customerNpdReceiptsKey,
  serviceActsKey,
} from "#/api/keys";
import {
  useCustomerClosingDocuments,
  useCustomerFiscalReceipts,
  useCustomerNpdReceipts,
} from "#/api/receipts";
import { useCustomerDocumentActs } from "#/api/serviceActs";
import { documents as texts } from "#/i18n/ru/mode/customer/documents";
import { service_acts } from "#/i18n/ru/service_acts";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";
import { heldData, type Reading } from "#/ui/loaded/reading";
import { chosenMonth } from "./months";

export type PaperKind = "all" | "income" | "refund" | "npd" | "closing";

type Wish = {
  /** All papers when absent. */
  taskId: string | undefined;
  period: CustomerDocumentsPeriod;
  kind: PaperKind;
};

/** All papers that a customer may need for bookkeeping, from four lists of the server. */
export function usePapers({ taskId, period, kind }: Wish) {
  const showsReceipts = kind === "all" || kind === "income" || kind === "refund";
  const showsNpd = kind === "all" || kind === "npd";
  const showsActs = kind === "all" || kind === "closing";
  // Closing documents belong to a month, never to a task.
  const showsClosing = showsActs && taskId === undefined;

  const fiscalKind = kind === "income" || kind === "refund" ? kind : "all";
  const fiscal = useCustomerFiscalReceipts({ taskId, kind: fiscalKind, period });
  const npd = useCustomerNpdReceipts(taskId, period);
  const closing = useCustomerClosingDocuments(taskId === undefined);
  const actList = useCustomerDocumentActs(taskId, period);
  const profile = useBusinessProfile().data;
  const [month, setMonth] = useState("");
  useOutdatedOnFocus(
    customerFiscalReceiptsKey(taskId, fiscalKind, period),
    customerNpdReceiptsKey(taskId, period),
    customerClosingDocumentsKey,
    serviceActsKey,
    businessProfileKey,
  );

  const receipts = showsReceipts ? rowsOf(fiscal, ({ receipts: rows }) => rows) : [];
  const allActs = rowsOf(actList, ({ acts: rows }) => rows);
  const attached = new Set(receipts.map(({ serviceAct }) => serviceAct?.id));
  const closingDocuments = heldData(closing)?.documents ?? [];
  const hasActs = allActs.length > 0 || receipts.some(({ serviceAct }) => serviceAct);
  const hasClosing = closingDocuments.length > 0;

  const sources: { title: string; query: Reading; isShown: boolean }[] = [
    { title: texts.receipts_section, query: fiscal, isShown: showsReceipts },
    { title: texts.npd_section, query: npd, isShown: showsNpd },
    { title: texts.closing_section, query: closing, isShown: showsClosing },
    { title: service_acts.title, query: actList, isShown: showsActs },
  ];
  return {
    receipts,
    npdReceipts: (showsNpd && heldData(npd)?.receipts) || [],
    closing: chosenMonth(showsClosing ? closingDocuments : [], month),
    chooseMonth: setMonth,
    /** The acts that aren't shown with a receipt. */
    acts: showsActs ? allActs.filter(({ id }) => !attached.has(id)) : [],
    hasActs,
    hasClosing,
    isBusiness: profile?.business.status === "approved" || hasClosing || hasActs,
    isLoading: (showsReceipts && fiscal.isLoading) || (showsActs && actList.isLoading),
    /** Only then can the screen say that there are no papers. */
    areAllRead: !sources.some(({ query, isShown }) => isShown && !query.data && query.isFetching),
    /** `MoreButton` shows the failures of further pages. */
    failed: sources.filter(
      ({ query, isShown }) => isShown && query.error && !query.isFetchNextPageError,
    ),
    moreReceipts: showsReceipts && fiscal.hasNextPage ? fiscal : null,
    moreActs: showsActs && actList.hasNextPage ? actList : null,
  };
}

export type Papers = ReturnType<typeof usePapers>;

type Paged<Page> = Parameters<typeof heldData<{ pages: Page[] }>>[0];

const rowsOf = <Page, Row>(list: Paged<Page>, rows: (page: Page) => Row[]): Row[] =>
  heldData(list)?.pages.flatMap(rows) ?? [];

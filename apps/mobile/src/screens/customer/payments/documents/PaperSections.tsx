import { formatPaperPrice } from "#/i18n/money";
import { documents as texts } from "#/i18n/ru/mode/customer/documents";
import { service_acts } from "#/i18n/ru/service_acts";
import { formatPaperDate } from "#/i18n/schedule";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { ActLink } from "./ActLink";
import { ClosingSection } from "./ClosingSection";
import { MoreButton } from "./MoreButton";
import { PaperRow } from "./PaperRow";
import { NpdReceiptCard, ReceiptCard } from "./ReceiptCard";
import type { Papers } from "./usePapers";

/** The papers, with a section for each kind. */
export function PaperSections({ papers }: { papers: Papers }) {
  const { navigate } = useStack<CustomerStackParams>();
  const { receipts, moreReceipts, npdReceipts, closing, acts } = papers;
  const openAct = (taskId: string) => () => navigate("ServiceActs", { taskId });
  return (
    <>
      {receipts.length > 0 && (
        <Section title={texts.receipts_section} note={texts.receipts_hint}>
          <Rows>
            {receipts.map((receipt) => (
              <ReceiptCard key={receipt.id} receipt={receipt} onOpenAct={openAct(receipt.taskId)} />
            ))}
          </Rows>
          {/* Stands in its own section: below the others, the rows that it loads would be out of
              sight. */}
          {moreReceipts && (
            <MoreButton list={moreReceipts} label={texts.load_more} testID="cust-docs-load-more" />
          )}
        </Section>
      )}
      {npdReceipts.length > 0 && (
        <Section title={texts.npd_section} note={texts.npd_hint}>
          <Rows>
            {npdReceipts.map((receipt) => (
              <NpdReceiptCard key={receipt.id} receipt={receipt} />
            ))}
          </Rows>
        </Section>
      )}
      <ClosingSection closing={closing} onMonth={papers.chooseMonth} />
      {acts.length > 0 && (
        <Section title={service_acts.title} note={service_acts.documents_hint}>
          <Rows>
            {acts.map((act) => (
              <PaperRow
                key={act.id}
                icon="file-text"
                title={act.title}
                amount={formatPaperPrice(act.amountKop)}
                lines={[formatPaperDate(act.createdAt)]}
              >
                <ActLink act={act} onPress={openAct(act.taskId)} />
              </PaperRow>
            ))}
          </Rows>
        </Section>
      )}
    </>
  );
}

import type { NpdReceiptView } from "@quorvel/contract/receipts";
import { formatPrice } from "#/i18n/money";
import { business_customer } from "#/i18n/ru/business_customer";
import { payout_detail } from "#/i18n/ru/mode/performer/payout_detail";
import { self_employed } from "#/i18n/ru/mode/performer/self_employed";
import { openMoyNalog } from "#/screens/shared/tax/outsideApps";
import { Row, Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { StateMark } from "#/ui/kit/StateMark";
import { openReceipt } from "./openReceipt";
import { receiptStates } from "./payoutDetail";

const texts = payout_detail.npd_chek;

/** How far the receipt is in the tax service's application for the self-employed. */
export function NpdChekCard({ receipt }: { receipt: NpdReceiptView }) {
  const { amountKop, buyerInn, buyerName, status, printUrl } = receipt;
  const { state, text } = receiptStates[status];
  return (
    <Section title={texts.title}>
      <Rows>
        <Row
          icon="banknote"
          title={texts.amount_label}
          value={formatPrice(amountKop)}
          valueColor="textPrimary"
        />
        {buyerInn && (
          <Row icon="building-2" label={business_customer.buyer} title={buyerName ?? ""} />
        )}
        {buyerInn && (
          <Row
            icon="file-text"
            label={business_customer.buyer_inn}
            title={buyerInn}
            hint={business_customer.npd6}
            isSelectable
          />
        )}
        {/* What the performer has to do is told by `ReceiptConfirmation`, above its button. */}
        {state === "todo" ? (
          <Row
            icon="landmark"
            title={self_employed.open_moy_nalog}
            onPress={() => void openMoyNalog()}
          />
        ) : (
          <Row lead={<StateMark state={state} />} title={text} />
        )}
        {printUrl && (
          <Row
            icon="receipt-text"
            title={texts.open_btn}
            onPress={() => openReceipt(printUrl)}
            testID="perf-payout-npd-open"
          />
        )}
      </Rows>
    </Section>
  );
}

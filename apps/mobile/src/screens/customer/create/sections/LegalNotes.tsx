/*
 * Lists the legal notes for publishing and links them to fuller texts. The flags from
 * useDisclosures pick the general notes, and the presence of waybill adds the cargo ones. A link
 * either opens the offer, opens the waybill, or calls sheets.show with the name of a sheet that
 * LegalSheets renders elsewhere, so this component holds no open state.
 */
import { cargo_form } from "#/i18n/ru/cargo_form";
import { cargo_liability } from "#/i18n/ru/cargo_liability";
import { legal } from "#/i18n/ru/legal";
import { task_route } from "#/i18n/ru/task_route";
import { Button } from "#/ui/kit/Button";
import { useDisclosures } from "../../legal/useDisclosures";
import { LegalCard, LegalNote } from "./LegalCard";
import type { FormLegalSheets } from "./LegalSheets";

/**
 * The waybill object doubles as the switch for the cargo parts: the damage note, the signing note
 * and the button for prohibited cargo. Its isOpening flag swaps the link's label for the loading
 * text.
 */
type Props = {
  sheets: FormLegalSheets;
  /** Absent outside a cargo task. */
  waybill: { open: () => void; isOpening: boolean } | undefined;
};

/** What the customer agrees to by publishing. */
export function LegalNotes({ sheets, waybill }: Props) {
  // With one of these flags off, its note is left out and the button at the end leads to the
  // disclosures sheet instead. If operatorRole alone is false, three general notes and that button
  // appear; with all four on, the button goes.
  const { operatorRole, paymentHowItWorks, storedCard, fiscalReceipt } = useDisclosures();
  // The notes are direct children of LegalCard because it counts its children to hide itself when
  // there are none. Conditions that yield false or undefined aren't counted, but a fragment around
  // the notes would count as one child and leave an empty card.
  return (
    <>
      <LegalCard>
        {operatorRole && (
          <LegalNote
            text={legal.operator_disclaimer}
            linkLabel={legal.read_more}
            onLinkPress={sheets.onOpenOffer}
            testID="cust-create-legal-disclaimer"
          />
        )}
        {paymentHowItWorks && (
          <LegalNote
            text={legal.payment_how_it_works_banner}
            linkLabel={legal.read_more}
            onLinkPress={() => sheets.show("disclosures")}
            testID="cust-create-payment-how-it-works"
          />
        )}
        {storedCard && (
          <LegalNote
            text={legal.stored_card_consent}
            linkLabel={legal.terms_link}
            onLinkPress={() => sheets.show("storedCard")}
            testID="cust-create-stored-card-consent"
          />
        )}
        {fiscalReceipt && (
          <LegalNote
            text={legal.fiscal_receipt_delivery}
            linkLabel={legal.terms_link}
            onLinkPress={sheets.onOpenOffer}
            testID="cust-create-fiscal-receipt-delivery"
          />
        )}
        {waybill && (
          <LegalNote
            text={cargo_liability.banner}
            linkLabel={cargo_liability.more}
            onLinkPress={() => sheets.show("cargoLiability")}
            testID="cust-create-cargo-damage-note"
          />
        )}
        {waybill && (
          <LegalNote
            text={task_route.waybill_sign_customer}
            linkLabel={waybill.isOpening ? task_route.waybill_loading : task_route.waybill_view}
            onLinkPress={waybill.open}
            testID="cust-create-waybill-sign"
          />
        )}
      </LegalCard>
      {waybill && (
        <Button
          label={cargo_form.labels.prohibited_list}
          variant="ghost"
          trailingIcon="arrow-right"
          onPress={() => sheets.show("prohibitedCargo")}
          testID="cust-create-prohibited-cargo"
        />
      )}
      {!(operatorRole && paymentHowItWorks && storedCard && fiscalReceipt) && (
        <Button
          label={legal.disclosures_collapsed}
          variant="ghost"
          trailingIcon="arrow-right"
          onPress={() => sheets.show("disclosures")}
          testID="cust-create-disclosures-collapsed"
        />
      )}
    </>
  );
}

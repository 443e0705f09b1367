import type { CustomerPartyKind } from "@quorvel/contract/shared";
import { business_customer as texts } from "#/i18n/ru/business_customer";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { BusinessPaymentNotice } from "#/screens/shared/task/BusinessPaymentNotice";
import { CheckboxRow } from "#/ui/kit/CheckboxRow";
import { Row, Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { RefreshFailed } from "../RefreshFailed";
import type { Connecting } from "./useConnecting";

type Props = { form: Connecting; kind: CustomerPartyKind; onRefresh: () => void };

/** The terms on which a business orders. */
export function OfferSection({ form, kind, onRefresh }: Props) {
  const { navigate } = useStack<CustomerStackParams>();
  const version = form.offer.data?.version;
  return (
    <Section title={texts.offer_section}>
      <RefreshFailed queries={[form.offer]} text={texts.refresh_error} onRefresh={onRefresh} />
      <BusinessPaymentNotice customerPartyKind={kind} tone="warning" />
      <CheckboxRow
        label={texts.former_employees}
        checked={form.isFormerStated}
        onPress={form.toggleFormer}
      />
      <CheckboxRow label={texts.accept} checked={form.isOfferAccepted} onPress={form.toggleOffer} />
      <Rows>
        <Row
          icon="scroll-text"
          title={texts.offer}
          onPress={() =>
            navigate("PolicyDoc", { docType: "customer_offer", ...(version && { version }) })
          }
        />
      </Rows>
    </Section>
  );
}

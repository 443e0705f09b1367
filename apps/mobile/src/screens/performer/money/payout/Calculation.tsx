import type { PayoutDetailResponse } from "@quorvel/contract/payouts";
import { StyleSheet, View } from "react-native";
import { formatPrice } from "#/i18n/money";
import { business_customer } from "#/i18n/ru/business_customer";
import { payout_detail as texts } from "#/i18n/ru/mode/performer/payout_detail";
import { Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { Sum } from "#/ui/kit/Sum";
import { space } from "#/ui/metrics";

/** From the task's price to the money on the card, and what the performer still owes the state. */
export function Calculation({ detail }: { detail: PayoutDetailResponse }) {
  const { customerPartyKind: party, performerTaxKind } = detail;
  const tax =
    party === "ip" || party === "org"
      ? { label: business_customer.npd6, hint: business_customer.npd6_hint }
      : { label: texts.breakdown_npd_ref_label, hint: texts.breakdown_npd_ref_hint };
  return (
    <Section title={texts.breakdown_title}>
      <Rows bare>
        <View style={styles.part}>
          <Sum label={texts.breakdown_gross_label} value={formatPrice(detail.amountGrossKop)} />
          <Sum
            label={texts.breakdown_service_label}
            value={`−${formatPrice(detail.amountServiceKop)}`}
          />
        </View>
        <View style={styles.part}>
          <Sum label={texts.breakdown_net_label} value={formatPrice(detail.amountKop)} total />
        </View>
        {performerTaxKind === "npd" && (
          <View style={styles.part}>
            <Sum {...tax} value={formatPrice(detail.amountNpdKop)} />
          </View>
        )}
      </Rows>
    </Section>
  );
}

const styles = StyleSheet.create({
  part: { gap: space.item, paddingHorizontal: space.card, paddingVertical: space.row },
});

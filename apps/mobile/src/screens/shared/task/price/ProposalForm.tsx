/*
 * Lets one side of a task type another price and send it. The state holds only the typed text;
 * each render reads a proposal from it, or null, and derives the total, the performer's net
 * amount, the notes and the state of the button from that. A successful request closes the form,
 * while a failed one opens a dialog and leaves the fields alone.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useProposeTaskPrice } from "#/api/questions";
import { fill } from "#/i18n/fill";
import { formatAboutPrice, formatPrice } from "#/i18n/money";
import { common } from "#/i18n/ru/common";
import { serverMessage } from "#/i18n/serverMessage";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { Input } from "#/ui/kit/Input";
import { Text } from "#/ui/kit/Text";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { performerNetForShareKop } from "../settlement";
import { HoldNote } from "./HoldNote";
import { fieldsOf, isHourly, type ProposalFields, readProposal, type Terms } from "./proposal";
import { type Side, texts } from "./texts";

type Props = {
  taskId: string;
  role: Side;
  terms: Terms;
  performerFeeRate: number | undefined;
  onClose: () => void;
};

/** Proposes another price. The fields begin with the current terms. */
export function ProposalForm({ taskId, role, terms, performerFeeRate, onClose }: Props) {
  // The terms fill the fields on the first render only. If they change later, the typed text
  // stays, but the comparison below uses the new terms.
  const [fields, setFields] = useState(() => fieldsOf(terms));
  const propose = useProposeTaskPrice(taskId);
  const hourly = isHourly(terms);
  const proposal = readProposal(fields, hourly);
  // A proposal counts in whole rubles and the terms in kopecks: 1500 rubles become 150000. It
  // stays null while the fields can't be read, which hides each line that needs a price.
  const priceKop = proposal && proposal.pricePerformer * 100;
  // Compares the totals alone. With terms of 400 rubles for 3 hours, typing 600 for 2 also gives
  // 1200, so it counts as unchanged and can't be sent.
  const isUnchanged = priceKop === terms.pricePerformerKop;

  // A dialog tells of a failure even if the user has left the task meanwhile.
  const submit = () =>
    proposal &&
    void propose
      .mutateAsync(proposal)
      .then(onClose, (error) => AppDialog.alert(texts.propose_failed, serverMessage(error)));
  // The performer sees what is left after the fee, the customer a note on the commission. The note
  // about the card has one text for a higher price and one for a lower, so it is left out when the
  // price is the same.
  return (
    <Card style={styles.card}>
      <View>
        <Text role="heading" variant="cardTitle">
          {texts.propose}
        </Text>
        <Text variant="label" color="textSecondary">
          {fill(texts.propose_current, { amount: formatPrice(terms.pricePerformerKop) })}
        </Text>
      </View>
      <Fields hourly={hourly} fields={fields} onChange={setFields} />
      {hourly && priceKop !== null && (
        <Text variant="bodyStrong">
          {fill(texts.propose_total, { amount: formatPrice(priceKop) })}
        </Text>
      )}
      {isUnchanged && <Text color="textSecondary">{texts.propose_unchanged}</Text>}
      {role === "performer" && priceKop !== null && (
        <NetRow
          netKop={performerNetForShareKop({
            share: 100,
            pricePerformerKop: priceKop,
            serviceFeePct: performerFeeRate,
          })}
        />
      )}
      {role === "customer" && (
        <Text variant="small" color="textSecondary">
          {texts.propose_commission_note}
        </Text>
      )}
      {role === "customer" && priceKop !== null && !isUnchanged && (
        <HoldNote isHigher={priceKop > terms.pricePerformerKop} />
      )}
      <Button
        label={texts.propose_submit}
        disabled={!proposal || isUnchanged}
        loading={propose.isPending}
        onPress={submit}
        testID="price-offer-propose-submit"
      />
      <Button label={common.cancel} variant="ghost" onPress={onClose} />
    </Card>
  );
}

/**
 * The fields stay text, so that a half-typed or empty value can be shown as it is.
 */
type FieldsProps = {
  hourly: boolean;
  fields: ProposalFields;
  onChange: (fields: ProposalFields) => void;
};

/**
 * Shows the fields that readProposal will read for the same value of hourly. Each change passes on
 * the whole set, with the other fields as they were.
 */
function Fields({ hourly, fields, onChange }: FieldsProps) {
  // A fixed price is typed directly. For hourly work it is the product of rate and hours, so there
  // is no field for it.
  if (!hourly) {
    return (
      <Input
        label={texts.propose_price_label}
        value={fields.price}
        onChangeText={(price) => onChange({ ...fields, price })}
        keyboardType="number-pad"
        maxLength={6}
        testID="price-offer-price-input"
      />
    );
  }
  // Two characters would allow 99 hours, but readProposal accepts 1 to 12. Typing 13 therefore
  // hides the total and disables the button.
  return (
    <>
      <Input
        label={texts.propose_rate_label}
        value={fields.rate}
        onChangeText={(rate) => onChange({ ...fields, rate })}
        keyboardType="number-pad"
        maxLength={6}
        testID="price-offer-rate-input"
      />
      <Input
        label={texts.propose_hours_label}
        hint={texts.propose_hours_hint}
        value={fields.hours}
        onChangeText={(hours) => onChange({ ...fields, hours })}
        keyboardType="number-pad"
        maxLength={2}
        testID="price-offer-hours-input"
      />
    </>
  );
}

/**
 * Shows the performer's amount for the whole price, since the caller asks for a share of 100. The
 * formatter presents it as an approximate sum.
 */
function NetRow({ netKop }: { netKop: number }) {
  const { colors } = useTheme();
  return (
    <View testID="price-offer-net" style={[styles.net, { backgroundColor: colors.payoutLight }]}>
      <Text color="payoutText">{texts.net_label}</Text>
      <Text variant="bodyStrong" color="payoutText">
        {formatAboutPrice(netKop)}
      </Text>
    </View>
  );
}

/**
 * The net row may wrap, which puts the amount below its label when both don't fit on one line.
 */
const styles = StyleSheet.create({
  card: { gap: space.row },
  net: {
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "space-between",
    columnGap: space.item,
    padding: space.row,
    borderRadius: radius.badge,
  },
});

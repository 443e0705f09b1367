import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { formatInteger, formatRub } from "#/i18n/money";
import { create } from "#/i18n/ru/mode/customer/create";
import { formatHoursPretty } from "#/i18n/schedule";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { type CustCreateDraft, useCustCreateDraft } from "../draft";
import { type Price, readPrice } from "../price";
import type { TaskKind } from "../taskKind";
import { DraftInput } from "./DraftInput";

/** The performer's price, or the hourly rate. */
export const PriceFields = ({ kind }: { kind: TaskKind }) => (
  <View style={styles.section}>
    {kind.hourly ? (
      <>
        <DraftInput
          field="hourlyRate"
          label={create.hourly_rate_label}
          keyboardType="number-pad"
          maxLength={6}
          testID="cust-create-hourly-rate"
        />
        <HourlyTotal kind={kind} />
      </>
    ) : (
      <DraftInput
        field="pricePerformer"
        label={create.price_label}
        keyboardType="number-pad"
        maxLength={6}
        testID="cust-create-price"
      />
    )}
    {(kind.floorKop !== null || kind.ceilingKop !== null) && <AllowedRange kind={kind} />}
  </View>
);

function HourlyTotal({ kind }: { kind: TaskKind }) {
  const text = useCustCreateDraft((draft) => hourlyTotal(readPrice(draft, kind)));
  return (
    <Text variant="label" color="textSecondary" testID="cust-create-hourly-total">
      {text}
    </Text>
  );
}

function hourlyTotal({ hours, rate, price }: Price): string {
  if (!Number.isNaN(price)) {
    const total = fill(create.hourly_rate_total, {
      rate: formatInteger(Math.round(rate)),
      hours: formatHoursPretty(hours),
      total: formatInteger(Math.round(price)),
    });
    return `${create.hourly_rate_total_label}: ${total}`;
  }
  if (hours > 0 && Number.isInteger(hours)) return create.hourly_rate_hint_rate;
  return rate > 0 ? create.hourly_rate_hint_hours : create.hourly_rate_hint_both;
}

function AllowedRange({ kind }: { kind: TaskKind }) {
  const isBroken = useCustCreateDraft((draft) => isOutOfRange(draft, kind));
  const bound = (kopecks: number | null) => (kopecks === null ? "—" : formatRub(kopecks));
  return (
    <Text variant="label" color={isBroken ? "danger" : "textSecondary"}>
      {fill(kind.hourly ? create.hourly_rate_range : create.price_range, {
        floor: bound(kind.floorKop),
        ceiling: bound(kind.ceilingKop),
      })}
    </Text>
  );
}

/** An empty field isn't out of range yet. */
function isOutOfRange(draft: CustCreateDraft, kind: TaskKind): boolean {
  const { bounded, belowFloor, aboveCeiling } = readPrice(draft, kind);
  return bounded >= 1 && (belowFloor || aboveCeiling);
}

const styles = StyleSheet.create({ section: { gap: space.item } });

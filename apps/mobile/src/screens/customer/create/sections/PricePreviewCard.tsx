import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { formatPrice } from "#/i18n/money";
import { create } from "#/i18n/ru/mode/customer/create";
import { Card } from "#/ui/kit/Card";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import type { TaskKind } from "../taskKind";
import { usePricePreview } from "../usePricePreview";

/** What the platform takes and what the customer pays. */
export function PricePreviewCard({ kind, city }: { kind: TaskKind; city: string }) {
  const { colors } = useTheme();
  const preview = usePricePreview(kind, city);
  if (!preview) return null;
  const { commission, total, withCredit, discount } = preview;
  if (commission === undefined || total === undefined) {
    return (
      <Card>
        <Text color="textSecondary">{create.price_preview_loading}</Text>
      </Card>
    );
  }
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <Text color="textSecondary" style={styles.name}>
          {create.price_preview_commission}
        </Text>
        <Text color={withCredit ? "success" : "textPrimary"}>
          {withCredit ? create.credit_zero_commission : formatPrice(commission)}
        </Text>
      </View>
      <View style={[styles.row, styles.total, { borderTopColor: colors.border }]}>
        <Text variant="bodyStrong" style={styles.name}>
          {create.price_preview_total}
        </Text>
        <Text variant="bodyStrong">{formatPrice(total)}</Text>
      </View>
      {discount !== undefined && (
        <Text variant="label" color="success">
          {fill(create.user_discount_active, { rate: discount })}
        </Text>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.item },
  row: { flexDirection: "row", flexWrap: "wrap", columnGap: space.row },
  name: { flexGrow: 1, flexShrink: 1 },
  total: { paddingTop: space.item, borderTopWidth: StyleSheet.hairlineWidth },
});

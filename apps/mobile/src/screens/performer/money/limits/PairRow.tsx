import type { GetMyLimitsResponse, PairHoursItem } from "@quorvel/contract/limits";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { counterparty } from "#/i18n/ru/counterparty";
import { limits as texts } from "#/i18n/ru/mode/performer/limits";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Icon } from "#/ui/kit/Icon";
import { Meter } from "#/ui/kit/Meter";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { Avatar } from "#/ui/media/Avatar";
import { size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { OutOf } from "./OutOf";
import { barWidthPct, formatHours, progressPct } from "./share";

type Norm = Pick<
  GetMyLimitsResponse["pairHours"],
  "monthlyLimitMinutes" | "restrictionAfterMonths"
>;
type Props = { item: PairHoursItem; norm: Norm };

/** A customer, and how near the performer's hours for them are to the norm. */
export function PairRow({ item, norm: { monthlyLimitMinutes, restrictionAfterMonths } }: Props) {
  const { words } = useTheme();
  const { currentMonthMinutes, seriesMonths, restricted } = item;
  const isWarned = seriesMonths >= restrictionAfterMonths - 1;
  const warning = restricted ? texts.pair_restricted : isWarned ? texts.pair_warning : null;
  return (
    <View style={styles.pair}>
      <Customer item={item} />
      <OutOf
        variant="textTitle"
        text={fill(texts.pair_of_norm, {
          hours: formatHours(currentMonthMinutes),
          norm: formatHours(monthlyLimitMinutes),
        })}
      />
      <Meter
        label={`${texts.pairs_title}: ${item.customerName}`}
        pct={progressPct(currentMonthMinutes, monthlyLimitMinutes)}
        drawnPct={barWidthPct(currentMonthMinutes, monthlyLimitMinutes)}
        color={restricted ? "danger" : "brandPrimary"}
        height={8}
      />
      <Text variant="label" color={seriesMonths > 0 ? "textPrimary" : "textSecondary"}>
        {seriesMonths > 0
          ? fill(texts.pair_series, { count: seriesMonths })
          : texts.pair_series_none}
      </Text>
      {warning && (
        <View style={styles.warning}>
          <Icon name="alert-triangle" size={16} color={words.danger} />
          <Text variant="secondaryStrong" color="danger" style={styles.text}>
            {warning}
          </Text>
        </View>
      )}
    </View>
  );
}

function Customer({ item: { customerName, taskId } }: { item: PairHoursItem }) {
  const { colors } = useTheme();
  const { navigate } = useStack<PerformerStackParams>();
  const content = (
    <>
      <Avatar name={customerName} url={null} size={36} />
      <View style={styles.text}>
        <Text variant="bodyStrong" numberOfLines={2}>
          {customerName}
        </Text>
        <Text variant="label" color="textSecondary">
          {texts.pair_month_label}
        </Text>
      </View>
      {taskId && <Icon name="chevron-right" size={18} color={colors.textTertiary} />}
    </>
  );
  if (!taskId) return <View style={styles.customer}>{content}</View>;
  return (
    <Touchable
      onPress={() => navigate("CounterpartyProfile", { taskId })}
      accessibilityHint={counterparty.open_hint}
      testID="limits-customer-open"
      style={styles.customer}
    >
      {content}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  pair: { gap: space.line, padding: space.card },
  customer: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.row,
    minHeight: size.touch,
  },
  text: { flex: 1 },
  warning: { flexDirection: "row", gap: space.line },
});

import type { GetMyLimitsResponse } from "@quorvel/contract/limits";
import { StyleSheet, View } from "react-native";
import { fill } from "../../../../i18n/fill";
import { formatRub } from "../../../../i18n/money";
import { wallet } from "../../../../i18n/ru/mode/performer/wallet";
import { Card } from "../../../../ui/kit/Card";
import { Text } from "../../../../ui/kit/Text";
import { Touchable } from "../../../../ui/kit/Touchable";
import { radius, space } from "../../../../ui/metrics";
import { type ColorToken, useTheme } from "../../../../ui/theme";
import { barWidthPct, progressPct } from "../payout/limits";

type Income = NonNullable<GetMyLimitsResponse["npdIncome"]>;
type Props = { income: Income; onPress: () => void };

/** How much of the year's income a self-employed person may still earn. */
export function NpdLimitBar({ income, onPress }: Props) {
  const { colors } = useTheme();
  const { earnedKop, limitKop, year } = income;
  return (
    <Touchable onPress={onPress} testID="wallet-npd-limit">
      <Card style={styles.card}>
        <View style={styles.row}>
          <Text variant="secondary" color="textSecondary" style={styles.title}>
            {wallet.npd_limit_title}
          </Text>
          <Text variant="secondaryStrong" color="brandPrimary">
            {wallet.npd_limit_more}
          </Text>
        </View>
        <Text variant="cardTitle">
          {fill(wallet.npd_limit_value, {
            earned: formatRub(earnedKop),
            limit: formatRub(limitKop),
          })}
        </Text>
        <View
          role="progressbar"
          aria-valuemin={0}
          aria-valuemax={100}
          aria-valuenow={progressPct(earnedKop, limitKop)}
          style={[styles.track, { backgroundColor: colors.border }]}
        >
          <View
            style={[
              styles.fill,
              {
                width: `${barWidthPct(earnedKop, limitKop)}%`,
                backgroundColor: colors[fillColor(income)],
              },
            ]}
          />
        </View>
        <Text variant="small" color="textSecondary">
          {fill(wallet.npd_limit_caption, { year })}
        </Text>
      </Card>
    </Touchable>
  );
}

function fillColor({ earnedKop, limitKop, warnFirstBps }: Income): ColorToken {
  if (earnedKop >= limitKop) return "danger";
  return (earnedKop / limitKop) * 10_000 >= warnFirstBps ? "payout" : "success";
}

const styles = StyleSheet.create({
  card: { gap: space.line },
  row: { flexDirection: "row", flexWrap: "wrap", columnGap: space.row },
  title: { flexGrow: 1 },
  track: { height: 6, borderRadius: radius.full, overflow: "hidden" },
  fill: { height: 6, borderRadius: radius.full },
});

import type { GetMyLimitsResponse } from "@quorvel/contract/limits";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { formatRub } from "#/i18n/money";
import { limits } from "#/i18n/ru/mode/performer/limits";
import { wallet } from "#/i18n/ru/mode/performer/wallet";
import { Card } from "#/ui/kit/Card";
import { Meter } from "#/ui/kit/Meter";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { space } from "#/ui/metrics";
import { barWidthPct, incomeState, progressPct } from "../limits/share";

type Income = NonNullable<GetMyLimitsResponse["npdIncome"]>;
type Props = { income: Income; onPress: () => void };

/** How much a self-employed performer has earned this year, out of the legal limit. */
export function NpdLimitBar({ income, onPress }: Props) {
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
        <Meter
          label={limits.npd_title}
          pct={progressPct(earnedKop, limitKop)}
          drawnPct={barWidthPct(earnedKop, limitKop)}
          color={colors[incomeState(income)]}
        />
        <Text variant="small" color="textSecondary">
          {fill(wallet.npd_limit_caption, { year })}
        </Text>
      </Card>
    </Touchable>
  );
}

const colors = { reached: "danger", near: "payout", fine: "success" } as const;

const styles = StyleSheet.create({
  card: { gap: 4, paddingVertical: space.row },
  row: { flexDirection: "row", flexWrap: "wrap", columnGap: space.row },
  title: { flexGrow: 1 },
});

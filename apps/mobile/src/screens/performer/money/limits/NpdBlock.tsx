import type { GetMyLimitsResponse } from "@quorvel/contract/limits";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { formatRub } from "#/i18n/money";
import { limits as texts } from "#/i18n/ru/mode/performer/limits";
import { Icon, type IconName } from "#/ui/kit/Icon";
import { Meter } from "#/ui/kit/Meter";
import { Row, Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { Tag } from "#/ui/kit/Tag";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { type ColorToken, useTheme } from "#/ui/theme";
import { OutOf } from "./OutOf";
import { barWidthPct, incomeState, progressPct } from "./share";

type Income = GetMyLimitsResponse["npdIncome"];

/** The year's income against what the professional-income tax allows. */
export function NpdBlock({ income }: { income: Income }) {
  if (income === null) {
    return (
      <Rows>
        <Row icon="landmark" title={texts.npd_ip_title} hint={texts.npd_ip_body} />
      </Rows>
    );
  }
  const { earnedKop, limitKop, year } = income;
  const isReached = incomeState(income) === "reached";
  const pct = progressPct(earnedKop, limitKop);
  return (
    <Section
      title={texts.npd_title}
      end={<Tag text={fill(texts.npd_pct, { pct })} tone={isReached ? "danger" : "payout"} />}
      note={texts.npd_disclaimer}
    >
      <View>
        <OutOf
          variant="figure"
          text={fill(texts.npd_earned, {
            earned: formatRub(earnedKop),
            limit: formatRub(limitKop),
          })}
        />
        <Text variant="secondary" color="textSecondary">
          {fill(texts.npd_caption, { year })}
        </Text>
      </View>
      <Meter
        label={texts.npd_title}
        pct={pct}
        drawnPct={barWidthPct(earnedKop, limitKop)}
        color={isReached ? "danger" : "payout"}
        ground="payoutLight"
        height={14}
      />
      <StatusLine income={income} />
    </Section>
  );
}

type Look = { icon: IconName; color: ColorToken; text: string };

function StatusLine({ income }: { income: NonNullable<Income> }) {
  const { words } = useTheme();
  const left = formatRub(income.limitKop - income.earnedKop);
  const looks: Record<ReturnType<typeof incomeState>, Look> = {
    reached: { icon: "alert-triangle", color: "danger", text: texts.npd_over },
    near: { icon: "alert-triangle", color: "payoutText", text: fill(texts.npd_near, { left }) },
    fine: { icon: "check-circle", color: "brandPrimary", text: texts.npd_ok },
  };
  const { icon, color, text } = looks[incomeState(income)];
  return (
    <View style={styles.line}>
      <Icon name={icon} color={words[color]} />
      <Text variant="bodyStrong" color={color} style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: "row", gap: space.item },
  text: { flex: 1 },
});

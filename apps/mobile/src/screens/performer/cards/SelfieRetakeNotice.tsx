import { SELFIE_CHECK_REASON_LABELS } from "@quorvel/contract/selfie-check";
import type { SelfieCheckReasonCode } from "@quorvel/contract/shared";
import { StyleSheet, View } from "react-native";
import { fill } from "../../../i18n/fill";
import { accepted } from "../../../i18n/ru/mode/performer/accepted";
import { Icon } from "../../../ui/kit/Icon";
import { Text } from "../../../ui/kit/Text";
import { radius, space } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";
import { useNow } from "../../../ui/useNow";
import { formatLeft } from "./countdown";

type Props = { deadlineAt: string; reasonCode: SelfieCheckReasonCode | null };

/** The selfie was refused: why, and how long a new one may take. */
export function SelfieRetakeNotice({ deadlineAt, reasonCode }: Props) {
  const { colors } = useTheme();
  const deadline = Date.parse(deadlineAt);
  const now = useNow(1000, deadline);
  return (
    <View
      testID="selfie-retake-notice"
      style={[styles.box, { backgroundColor: colors.payoutLight }]}
    >
      <Icon name="camera" color={colors.payoutText} />
      <View style={styles.texts}>
        <Text variant="secondaryStrong">{accepted.selfie_check_retake_title}</Text>
        {reasonCode && <Text variant="secondary">{SELFIE_CHECK_REASON_LABELS[reasonCode]}</Text>}
        <Text
          variant="secondaryStrong"
          testID="selfie-retake-deadline"
          style={[styles.deadline, { color: colors.payoutText }]}
        >
          {deadline > now
            ? fill(accepted.selfie_check_retake_deadline, { time: formatLeft(deadline - now) })
            : accepted.selfie_check_retake_expired}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: "row", gap: space.row, padding: space.card, borderRadius: radius.card },
  texts: { flex: 1, gap: 4 },
  deadline: { fontVariant: ["tabular-nums"] },
});

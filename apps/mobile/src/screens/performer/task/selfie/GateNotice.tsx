import { StyleSheet, View } from "react-native";
import { fill } from "../../../../i18n/fill";
import { identity } from "../../../../i18n/ru/mode/performer/identity";
import { Text } from "../../../../ui/kit/Text";
import { radius, space } from "../../../../ui/metrics";
import { useTheme } from "../../../../ui/theme";
import { useNow } from "../../../../ui/useNow";
import { formatLeft } from "../../cards/countdown";

const texts = identity.selfie_check;

/** The work can't be handed in before this check: why, and how much time there is. */
export function GateNotice({ deadlineAt }: { deadlineAt: string | undefined }) {
  const { colors } = useTheme();
  return (
    <View
      testID="ident-selfie-check-gate"
      style={[styles.box, { backgroundColor: colors.warningLight }]}
    >
      <Text role="heading" variant="bodyStrong">
        {texts.gate_title}
      </Text>
      <Text variant="secondary">{texts.gate_body}</Text>
      {deadlineAt !== undefined && <Deadline at={Date.parse(deadlineAt)} />}
    </View>
  );
}

function Deadline({ at }: { at: number }) {
  const left = at - useNow(1000, at);
  return (
    <Text
      variant="secondaryStrong"
      color="warning"
      testID="ident-selfie-check-gate-deadline"
      style={styles.deadline}
    >
      {/* Also for a deadline that can't be read. */}
      {left > 0 ? fill(texts.gate_deadline, { time: formatLeft(left) }) : texts.gate_expired}
    </Text>
  );
}

const styles = StyleSheet.create({
  box: { gap: space.line, padding: space.card, borderRadius: radius.card },
  deadline: { fontVariant: ["tabular-nums"] },
});

import { StyleSheet, View } from "react-native";
import { profile as texts } from "../../../i18n/ru/mode/performer/profile";
import { Row } from "../../../ui/kit/Row";
import { type State, StateMark, stateWordColor } from "../../../ui/kit/StateMark";
import { radius } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";
import type { Check, CheckStatus } from "./checks";

const looks: Record<CheckStatus, { state: State; word: string }> = {
  ok: { state: "done", word: texts.verification_ok },
  pending: { state: "wait", word: texts.verification_pending },
  off: { state: "none", word: texts.verification_off },
};

type Props = Check & {
  /** The decision is new. */
  showDot?: boolean;
};

export function VerificationRow({ label, subtitle, status, showDot = false }: Props) {
  const { state, word } = looks[status];
  return (
    <Row
      lead={<StateMark state={state} />}
      title={label}
      hint={subtitle}
      value={word}
      valueColor={stateWordColor[state]}
      mark={showDot && <NewsDot />}
    />
  );
}

export function NewsDot() {
  const { colors } = useTheme();
  return <View testID="news-dot" style={[styles.dot, { backgroundColor: colors.danger }]} />;
}

const styles = StyleSheet.create({
  dot: { alignSelf: "center", width: 8, height: 8, borderRadius: radius.full },
});

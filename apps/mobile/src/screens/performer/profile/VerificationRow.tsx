import { profile as texts } from "#/i18n/ru/mode/performer/profile";
import { Row } from "#/ui/kit/Row";
import { type State, StateMark, stateWordColor } from "#/ui/kit/StateMark";
import type { Check, CheckStatus } from "./checks";

const looks: Record<CheckStatus, { state: State; word: string }> = {
  ok: { state: "done", word: texts.verification_ok },
  pending: { state: "wait", word: texts.verification_pending },
  off: { state: "none", word: texts.verification_off },
};

type Props = Check & {
  /** Marks a decision that the performer hasn't seen yet. */
  showDot?: boolean;
  /** Leads to the screen about this check. */
  way?: { label: string; onPress: () => void; testID: string } | undefined;
};

export function VerificationRow({ label, subtitle, status, showDot, way }: Props) {
  const { state, word } = looks[status];
  return (
    <Row
      lead={<StateMark state={state} />}
      title={label}
      isNew={showDot}
      hint={subtitle}
      value={word}
      valueColor={stateWordColor[state]}
      way={way?.label}
      onPress={way?.onPress}
      testID={way?.testID}
    />
  );
}

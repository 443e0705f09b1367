import { identity } from "#/i18n/ru/mode/performer/identity";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { Deadline } from "../../cards/Deadline";

const texts = identity.selfie_check;

/** The work can't be handed in before this check: why, and how much time there is. */
export const GateNotice = ({ deadlineAt }: { deadlineAt: string | undefined }) => (
  <InlineNotice title={texts.gate_title} body={texts.gate_body} testID="ident-selfie-check-gate">
    {deadlineAt !== undefined && (
      <Deadline
        at={deadlineAt}
        left={texts.gate_deadline}
        over={texts.gate_expired}
        testID="ident-selfie-check-gate-deadline"
      />
    )}
  </InlineNotice>
);

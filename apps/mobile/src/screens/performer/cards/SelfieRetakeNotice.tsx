import { SELFIE_CHECK_REASON_LABELS } from "@quorvel/contract/selfie-check";
import type { SelfieCheckReasonCode } from "@quorvel/contract/shared";
import { accepted } from "#/i18n/ru/mode/performer/accepted";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { Deadline } from "./Deadline";

type Props = { deadlineAt: string; reasonCode: SelfieCheckReasonCode | null };

/** The selfie was refused: why, and how long a new one may take. */
export const SelfieRetakeNotice = ({ deadlineAt, reasonCode }: Props) => (
  <InlineNotice
    icon="camera"
    title={accepted.selfie_check_retake_title}
    body={reasonCode ? SELFIE_CHECK_REASON_LABELS[reasonCode] : undefined}
    testID="selfie-retake-notice"
  >
    <Deadline
      at={deadlineAt}
      left={accepted.selfie_check_retake_deadline}
      over={accepted.selfie_check_retake_expired}
      testID="selfie-retake-deadline"
    />
  </InlineNotice>
);

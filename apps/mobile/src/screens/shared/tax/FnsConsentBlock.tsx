import { legal } from "#/i18n/ru/legal";
import { ConsentBox } from "../legal/ConsentBox";
import type { FnsConsent } from "./useFnsConsent";

type Props = { consent: FnsConsent; label: string; testPrefix: string };

export const FnsConsentBlock = ({ consent, label, testPrefix }: Props) =>
  consent.isAsked ? (
    <ConsentBox
      docType="fns_consent"
      label={label}
      checked={consent.isTicked}
      onPress={consent.toggle}
      testID={`${testPrefix}-fns-consent`}
      readLabel={legal.fns_consent_read}
      readTestID={`${testPrefix}-fns-read`}
    />
  ) : null;

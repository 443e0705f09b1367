import { legal } from "#/i18n/ru/legal";
import { lknpd_bind as texts } from "#/i18n/ru/mode/performer/lknpd_bind";
import { ConsentBox } from "#/screens/shared/legal/ConsentBox";
import { Button } from "#/ui/kit/Button";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { StateHead } from "#/ui/kit/StateHead";
import { BindingError } from "./BindingError";
import type { Binding } from "./useBinding";

type Props = { binding: Binding; hasConsented: boolean; onConsent: () => void };

export const ConsentStep = ({ binding, hasConsented, onConsent }: Props) => (
  <ScreenScroll
    head={
      <StateHead tone="none" icon="calendar-check" title={texts.intro_title} body={texts.intro} />
    }
    bar={
      <>
        <BindingError error={binding.error} />
        <Button
          label={texts.start_btn}
          accessibilityLabel={binding.isSending ? texts.sending : texts.start_btn}
          disabled={!hasConsented}
          loading={binding.isSending}
          onPress={binding.onStart}
          testID="perf-lknpd-start"
        />
      </>
    }
  >
    <ConsentBox
      docType="chek_consent"
      label={texts.consent}
      checked={hasConsented}
      onPress={onConsent}
      testID="perf-lknpd-consent"
      readLabel={legal.read_more}
      readTestID="perf-lknpd-consent-read-more"
    />
  </ScreenScroll>
);

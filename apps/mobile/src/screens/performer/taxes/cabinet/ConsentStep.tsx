import { legal } from "../../../../i18n/ru/legal";
import { lknpd_bind as texts } from "../../../../i18n/ru/mode/performer/lknpd_bind";
import { Button } from "../../../../ui/kit/Button";
import { ScreenScroll } from "../../../../ui/kit/ScreenScroll";
import { StateHead } from "../../../../ui/kit/StateHead";
import { ConsentBox } from "../../../shared/legal/ConsentBox";
import { BindingError } from "./BindingError";
import type { Binding } from "./useBinding";

export const ConsentStep = ({ binding }: { binding: Binding }) => (
  <ScreenScroll
    head={
      <StateHead tone="none" icon="calendar-check" title={texts.intro_title} body={texts.intro} />
    }
    bar={
      <>
        <BindingError binding={binding} />
        <Button
          label={texts.start_btn}
          accessibilityLabel={binding.isSending ? texts.sending : texts.start_btn}
          disabled={!binding.hasConsented}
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
      checked={binding.hasConsented}
      onPress={binding.toggleConsent}
      testID="perf-lknpd-consent"
      readLabel={legal.read_more}
      readTestID="perf-lknpd-consent-read-more"
    />
  </ScreenScroll>
);

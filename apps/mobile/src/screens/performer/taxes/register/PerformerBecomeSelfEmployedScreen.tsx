import { become_self_employed as texts } from "#/i18n/ru/mode/performer/become_self_employed";
import type { PerformerStackParams } from "#/navigation/params";
import { useReplaceSelf } from "#/navigation/useReplaceSelf";
import { useStack } from "#/navigation/useStack";
import { openInTab } from "#/platform/system/openLink";
import { openMoyNalog } from "#/screens/shared/tax/outsideApps";
import { Button } from "#/ui/kit/Button";
import { InfoRow } from "#/ui/kit/InfoRow";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { StateHead } from "#/ui/kit/StateHead";
import { Text } from "#/ui/kit/Text";
import { InstalledBankOptions } from "./InstalledBankOptions";
import { RegistrationOption } from "./RegistrationOption";
import { REGISTRATION } from "./SmzRegisterWebViewScreen";

/** Replaces the check's screen when the check found no registration, and leads back to it. */
export function PerformerBecomeSelfEmployedScreen() {
  const { navigate } = useStack<PerformerStackParams>();
  const replaceSelf = useReplaceSelf<PerformerStackParams>();
  return (
    <InnerScreen title={texts.title}>
      <ScreenScroll
        head={
          <StateHead
            tone="none"
            icon="sparkles"
            title={texts.hero_title}
            body={texts.checked_note}
          />
        }
        bar={
          <Button
            label={texts.recheck_btn}
            onPress={() => replaceSelf("PerformerSelfEmployed", undefined)}
            testID="perf-become-se-recheck"
          />
        }
      >
        <Text>{texts.intro}</Text>
        <RegistrationOption
          isFirst
          icon="smartphone"
          title={texts.option_bank_title}
          body={texts.option_bank_body}
        >
          <InstalledBankOptions
            openLabel={texts.option_bank_open}
            testIDPrefix="perf-become-se-bank"
          />
        </RegistrationOption>
        <RegistrationOption
          icon="landmark"
          title={texts.option_moy_nalog_title}
          body={texts.option_moy_nalog_body}
        >
          <Button
            label={texts.option_moy_nalog_btn}
            variant="secondary"
            onPress={() => void openMoyNalog()}
            testID="perf-become-se-open-moy-nalog"
          />
        </RegistrationOption>
        <RegistrationOption
          icon="globe"
          title={texts.option_fns_title}
          body={texts.option_fns_body}
        >
          <Button
            label={texts.option_fns_btn}
            variant="secondary"
            onPress={() => openInTab(REGISTRATION) || navigate("SmzRegisterWebView")}
            testID="perf-become-se-open-fns"
          />
        </RegistrationOption>
        <InfoRow icon="info">{texts.footer_note}</InfoRow>
      </ScreenScroll>
    </InnerScreen>
  );
}

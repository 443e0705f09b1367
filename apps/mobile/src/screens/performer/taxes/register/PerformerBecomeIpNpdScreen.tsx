import { common } from "#/i18n/ru/common";
import { become_ip_npd as texts } from "#/i18n/ru/mode/performer/become_ip_npd";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { openInOtherApp } from "#/platform/system/openLink";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Button } from "#/ui/kit/Button";
import { InfoRow } from "#/ui/kit/InfoRow";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Row, Rows } from "#/ui/kit/Row";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Section } from "#/ui/kit/Section";
import { StateHead } from "#/ui/kit/StateHead";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { InstalledBankOptions } from "./InstalledBankOptions";
import { RegistrationOption } from "./RegistrationOption";

const GOSUSLUGI = "https://www.gosuslugi.ru/";
const FNS = "https://service.nalog.ru/gosreg/";

const open = (address: string) => () =>
  void openInOtherApp(address).catch(() => AppDialog.alert(common.error, common.unknown_error));

/** How a self-employed performer becomes an entrepreneur to carry cargo, and keeps their tax. */
export function PerformerBecomeIpNpdScreen() {
  const { navigate } = useStack<PerformerStackParams>();
  return (
    <InnerScreen title={texts.title}>
      <ScreenScroll
        head={<StateHead tone="none" icon="id-card" title={texts.hero_title} body={texts.intro} />}
        bar={
          <Button
            label={texts.recheck_btn}
            // Goes back to that screen if this one was opened from it.
            onPress={() => navigate("PerformerIpStatus", undefined, { pop: true })}
            testID="perf-become-ip-npd-recheck"
          />
        }
      >
        <Section title={texts.changes_title}>
          <Rows>
            <Row icon="wallet" title={texts.changes_tax} />
            <Row icon="shield-check" title={texts.changes_contributions} />
            <Row icon="clipboard-list" title={texts.changes_reports} />
          </Rows>
        </Section>
        <InlineNotice
          title={texts.warning_title}
          body={texts.warning_body}
          testID="perf-become-ip-npd-warning"
        />
        <RegistrationOption
          isFirst
          icon="smartphone"
          title={texts.option_bank_title}
          body={texts.option_bank_body}
        >
          <InstalledBankOptions
            openLabel={texts.option_bank_open}
            emptyText={texts.option_bank_empty}
            testIDPrefix="perf-become-ip-npd-bank"
          />
        </RegistrationOption>
        <RegistrationOption
          icon="landmark"
          title={texts.option_gosuslugi_title}
          body={texts.option_gosuslugi_body}
        >
          <Button
            label={texts.option_gosuslugi_btn}
            variant="secondary"
            onPress={open(GOSUSLUGI)}
            testID="perf-become-ip-npd-gosuslugi"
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
            onPress={open(FNS)}
            testID="perf-become-ip-npd-fns"
          />
        </RegistrationOption>
        <InfoRow icon="info">{texts.footer_note}</InfoRow>
      </ScreenScroll>
    </InnerScreen>
  );
}

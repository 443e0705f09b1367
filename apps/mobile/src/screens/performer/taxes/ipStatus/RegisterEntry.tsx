import type { PerformerIpStatusResponse } from "@quorvel/contract/tax-status";
import { usePerformerWorkMode } from "#/api/performer";
import { become_ip_npd } from "#/i18n/ru/mode/performer/become_ip_npd";
import { ip_status } from "#/i18n/ru/mode/performer/ip_status";
import { self_employed } from "#/i18n/ru/mode/performer/self_employed";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { PayoutBankButton } from "#/screens/shared/tax/PayoutBankButton";
import { Button } from "#/ui/kit/Button";
import { Row, Rows } from "#/ui/kit/Row";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Section } from "#/ui/kit/Section";
import { StateHead } from "#/ui/kit/StateHead";
import { Text } from "#/ui/kit/Text";
import { heldData } from "#/ui/loaded/reading";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { SupportHelpButton } from "#/ui/notices/SupportHelpButton";
import { dateOrDash, factsOf, isVerified, statusLine } from "./ipFacts";
import type { RegisterCheck } from "./useRegisterCheck";

type Props = { entry: PerformerIpStatusResponse; check: RegisterCheck };

/** What the register says about the performer, and what they can do about it. */
export function RegisterEntry({ entry, check }: Props) {
  const { navigate } = useStack<PerformerStackParams>();
  const mode = usePerformerWorkMode();
  const { text, tone } = statusLine(entry);
  const verified = isVerified(entry);
  const isMissing = entry.ipStatus === "not_found" || entry.ipStatus === "terminated";
  return (
    <ScreenScroll
      head={
        <StateHead
          tone={tone}
          icon={verified ? "check-circle" : "info"}
          title={text}
          body={
            entry.checkedAt
              ? `${self_employed.last_check_label} ${dateOrDash(entry.checkedAt)}`
              : undefined
          }
        />
      }
      bar={
        <>
          {check.error !== null && <InlineNotice tone="error" title={check.error} />}
          {verified && <PayoutBankButton testID="ip-status-go-payout" />}
          <Button
            label={ip_status.check_cta}
            variant={verified ? "plain" : "primary"}
            loading={check.isPending}
            onPress={() => void check.run().catch(() => {})}
            testID="ip-status-check"
          />
          {entry.ipStatus === "active" && !entry.nameMatched && <SupportHelpButton />}
          {isMissing && (
            <Button
              label={become_ip_npd.how_btn}
              variant="plain"
              onPress={() => navigate("PerformerBecomeIpNpd")}
            />
          )}
        </>
      }
    >
      {entry.ipStatus === "not_found" && <Text>{become_ip_npd.not_found}</Text>}
      <Section note={ip_status.footnote}>
        <Rows bare>
          {factsOf(entry, heldData(mode)).map(([label, value]) => (
            <Row key={label} title={label} value={value} valueColor="textPrimary" />
          ))}
        </Rows>
      </Section>
    </ScreenScroll>
  );
}

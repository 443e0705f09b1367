import type { MeResponse } from "@quorvel/contract/me";
import { usePerformerWorkMode } from "../../../api/performer";
import { useLknpdBindingStatus } from "../../../api/taxCabinet";
import { profile as texts } from "../../../i18n/ru/mode/performer/profile";
import type { PerformerStackParams } from "../../../navigation/params";
import { useStack } from "../../../navigation/useStack";
import { Row, Rows } from "../../../ui/kit/Row";
import { Section } from "../../../ui/kit/Section";
import { effectiveWorkMode, isEntrepreneur, isOnNpd } from "../workMode";
import { IdentityRow } from "./IdentityRow";
import { useChecks } from "./useChecks";
import { VerificationRow } from "./VerificationRow";

type Props = { user: MeResponse; isDecisionNew: boolean };

/** What a performer has to prove, how far each of it is, and where it is settled. */
export function ChecksSection({ user, isDecisionNew }: Props) {
  const { navigate } = useStack<PerformerStackParams>();
  const { passport, tax, selfie } = useChecks(user);
  const mode = effectiveWorkMode(usePerformerWorkMode().data);
  const isCabinetBound = useLknpdBindingStatus().data?.bound ?? false;
  return (
    <Section title={texts.checks_title}>
      <Rows>
        <VerificationRow {...passport} showDot={isDecisionNew} />
        <VerificationRow {...tax} />
        <VerificationRow {...selfie} />
        {!isDecisionNew && <IdentityRow user={user} />}
        {isEntrepreneur(mode) && (
          <Row
            icon="briefcase-business"
            title={texts.ip_status_btn}
            onPress={() => navigate("PerformerIpStatus")}
            testID="perf-profile-ip-status"
          />
        )}
        {isOnNpd(mode) && (
          <Row
            icon="briefcase-business"
            title={texts.self_employed_btn}
            onPress={() => navigate("PerformerSelfEmployed")}
            testID="perf-profile-self-employed"
          />
        )}
        {isOnNpd(mode) && (
          <Row
            icon="receipt-text"
            title={isCabinetBound ? texts.lknpd_btn_done : texts.lknpd_btn}
            onPress={() => navigate("PerformerLknpdBind")}
            testID="perf-profile-lknpd"
          />
        )}
      </Rows>
    </Section>
  );
}

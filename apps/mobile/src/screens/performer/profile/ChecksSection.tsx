import type { MeResponse } from "@quorvel/contract/me";
import { usePerformerWorkMode } from "#/api/performer";
import { useLknpdBindingStatus } from "#/api/taxCabinet";
import { profile as texts } from "#/i18n/ru/mode/performer/profile";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Row, Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { effectiveWorkMode, isEntrepreneur, isOnNpd } from "../workMode";
import { useChecks } from "./useChecks";
import { useIdentityWay } from "./useIdentityWay";
import { VerificationRow } from "./VerificationRow";

type Props = { user: MeResponse; isDecisionNew: boolean };

/** The checks that a performer has to pass: how far each one is, and the screen that leads on. */
export function ChecksSection({ user, isDecisionNew }: Props) {
  const { navigate } = useStack<PerformerStackParams>();
  const { passport, tax, selfie } = useChecks(user);
  const mode = effectiveWorkMode(usePerformerWorkMode().data);
  const isCabinetBound = useLknpdBindingStatus().data?.bound ?? false;
  const identity = useIdentityWay(user);
  const ipStatus = {
    label: texts.ip_status_btn,
    onPress: () => navigate("PerformerIpStatus"),
    testID: "perf-profile-ip-status",
  };
  const selfEmployed = {
    label: texts.self_employed_btn,
    onPress: () => navigate("PerformerSelfEmployed"),
    testID: "perf-profile-self-employed",
  };
  return (
    <Section title={texts.checks_title}>
      <Rows>
        <VerificationRow
          {...passport}
          showDot={isDecisionNew}
          // A new decision has its own row at the top of the profile, which leads there.
          way={isDecisionNew ? undefined : identity}
        />
        <VerificationRow {...tax} way={isEntrepreneur(mode) ? ipStatus : selfEmployed} />
        {isEntrepreneur(mode) && isOnNpd(mode) && (
          <Row
            icon="briefcase-business"
            title={selfEmployed.label}
            onPress={selfEmployed.onPress}
            testID={selfEmployed.testID}
          />
        )}
        <VerificationRow {...selfie} />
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

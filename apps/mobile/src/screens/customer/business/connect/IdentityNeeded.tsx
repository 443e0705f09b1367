import type { IdentityVerificationStatusResponse } from "@quorvel/contract/identity-verification";
import { business_customer as texts } from "#/i18n/ru/business_customer";
import { business_identity } from "#/i18n/ru/business_identity";
import { identity } from "#/i18n/ru/mode/performer/identity";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Rejection } from "#/screens/shared/identity/Rejection";
import { Button } from "#/ui/kit/Button";
import { Row, Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { BusinessPage } from "../BusinessPage";
import { type ReadState, RefreshFailed } from "../RefreshFailed";
import type { Standing } from "./standing";

type Props = {
  standing: Standing;
  selfieCheck: IdentityVerificationStatusResponse;
  queries: readonly ReadState[];
  onRefresh: () => void;
};

/** Two ways for the customer to prove their identity, or the state of the chosen one. */
export function IdentityNeeded({ standing, selfieCheck, queries, onRefresh }: Props) {
  const { navigate } = useStack<CustomerStackParams>();
  const { waitsFor, hasSelfieCheck } = standing;
  const outdated = (
    <RefreshFailed queries={queries} text={texts.refresh_error} onRefresh={onRefresh} />
  );
  const status = (waitsFor || hasSelfieCheck) && (
    <Row
      icon="id-card"
      title={identity.status.title}
      onPress={() => navigate(waitsFor === "moderator" ? "BusinessIdentity" : "IdentStatus")}
      testID="business-identity-status"
    />
  );
  if (waitsFor) {
    return (
      <BusinessPage
        title={texts.title}
        head={{
          tone: "wait",
          icon: "clock",
          title: business_identity.pending_title,
          body: waitsFor === "selfie" ? texts.selfie_pending_hint : business_identity.pending_hint,
        }}
        bar={
          // `RefreshFailed` has the same button.
          !queries.some(({ isError }) => isError) && (
            <Button
              label={texts.refresh}
              variant="secondary"
              loading={queries.some(({ isFetching }) => isFetching)}
              onPress={onRefresh}
            />
          )
        }
      >
        {outdated}
        <Rows>{status}</Rows>
      </BusinessPage>
    );
  }
  return (
    <BusinessPage
      title={texts.title}
      head={{
        tone: "todo",
        icon: "shield-check",
        title: texts.identity_needed,
        body: texts.identity_needed_hint,
      }}
    >
      {outdated}
      <Rejection answer={selfieCheck} />
      <Section title={business_identity.choose_method}>
        <Rows>
          <Row
            icon="scan-face"
            title={business_identity.selfie}
            onPress={() => navigate("IdentIntro")}
          />
          <Row
            icon="file-text"
            label={business_identity.manual_info_title}
            title={business_identity.manual}
            hint={business_identity.manual_hint}
            onPress={() => navigate("BusinessIdentity")}
            testID="business-manual-info"
          />
        </Rows>
      </Section>
      <Rows>{status}</Rows>
    </BusinessPage>
  );
}

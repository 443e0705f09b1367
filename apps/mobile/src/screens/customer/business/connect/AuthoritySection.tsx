import type { BusinessPartyLookupResponse } from "@quorvel/contract/business";
import { ENV } from "#/base/env";
import { business_customer as texts } from "#/i18n/ru/business_customer";
import { openInOtherApp } from "#/platform/system/openLink";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { Row, Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { Steps } from "#/ui/kit/Steps";
import { AuthorityPaperField } from "../paper/AuthorityPaperField";
import type { Connecting } from "./useConnecting";

const SAMPLE = `${ENV.webOrigin}/business/poa`;

type Props = { form: Connecting; party: BusinessPartyLookupResponse; onProve: () => void };

/** Why the customer may act for the business, or what they still have to prove. */
export function AuthoritySection({ form, party, onProve }: Props) {
  const { actions, paper } = form;
  switch (party.authority) {
    case "own_inn":
    case "director":
      return (
        <Section title={texts.authority_title}>
          <Card>
            <Steps
              steps={[
                {
                  state: "done",
                  title: party.authority === "director" ? texts.director : texts.ip_authority,
                },
              ]}
            />
          </Card>
        </Section>
      );
    case "identity_required":
      return (
        <Section title={texts.authority_title} hint={texts.identity_ip_hint}>
          <Button label={texts.identity_submit} disabled={actions.busy} onPress={onProve} />
        </Section>
      );
    case "power_of_attorney":
      return (
        <Section title={texts.authority_title} hint={texts.poa}>
          <AuthorityPaperField
            paper={paper}
            label={texts.poa_file}
            busy={actions.busy}
            loading={actions.running === "paper"}
            onSelect={() => actions.prepare("paper", paper.select, paper.failureText)}
          />
          <Rows>
            <Row
              icon="id-card"
              title={texts.verify_director}
              disabled={actions.busy}
              onPress={onProve}
            />
            <Row
              icon="file-text"
              title={texts.poa_sample}
              disabled={actions.busy}
              onPress={() => actions.prepare("sample", () => openInOtherApp(SAMPLE))}
            />
          </Rows>
        </Section>
      );
  }
}

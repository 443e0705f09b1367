import { business_identity as texts } from "#/i18n/ru/business_identity";
import { Button } from "#/ui/kit/Button";
import { Row, Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { StateMark } from "#/ui/kit/StateMark";
import type { useProofs } from "./useProofs";

type Props = {
  proofs: ReturnType<typeof useProofs>;
  /** Only a person named in the register can sign for the business. */
  isSignable: boolean;
  busy: boolean;
  running: string | undefined;
};

/** Two ways to prove an application: a signed statement, or papers that support asks for. */
export function Proofs({ proofs, isSignable, busy, running }: Props) {
  const { keys, upload } = proofs;
  if (!isSignable) {
    return <Section title={texts.no_signature_title} hint={texts.statement_unavailable} />;
  }
  return (
    <>
      <Section title={texts.signature_title} hint={texts.signature_hint}>
        <Rows>
          <Row
            icon="file-text"
            title={texts.open_statement}
            disabled={busy}
            loading={running === "open"}
            onPress={proofs.openStatement}
          />
          <Row
            lead={<StateMark state={keys.pdf ? "done" : "none"} />}
            title={keys.pdf ? texts.pdf_loaded : texts.upload_pdf}
            isAction
            disabled={busy}
            loading={running === "pdf"}
            onPress={() => upload("pdf")}
          />
          <Row
            lead={<StateMark state={keys.sig ? "done" : "none"} />}
            title={keys.sig ? texts.signature_loaded : texts.upload_signature}
            isAction
            disabled={busy}
            loading={running === "sig"}
            onPress={() => upload("sig")}
          />
        </Rows>
      </Section>
      <Section title={texts.no_signature_title} hint={texts.no_signature_hint}>
        <Button
          label={texts.no_signature_action}
          variant="secondary"
          disabled={busy}
          loading={running === "documents"}
          onPress={proofs.submitUnsigned}
        />
      </Section>
    </>
  );
}

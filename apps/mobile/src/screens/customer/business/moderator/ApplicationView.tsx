import { useBusinessIdentityChange, withdrawBusinessIdentity } from "#/api/businessIdentity";
import { business_customer } from "#/i18n/ru/business_customer";
import { business_identity as texts } from "#/i18n/ru/business_identity";
import type { SupportParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { useActions } from "#/ui/form/useActions";
import { Button } from "#/ui/kit/Button";
import { Row, Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { BusinessPage } from "../BusinessPage";
import { FactRows } from "../FactRows";
import { type Application, factsOf, heads } from "./application";
import { IdentityOutdated, type IdentityQuery } from "./IdentityOutdated";
import { Proofs } from "./Proofs";
import { type ProofAction, useProofs } from "./useProofs";

type Props = {
  application: Application;
  query: IdentityQuery;
  /** Starts a new application after a rejected or withdrawn one. */
  onAgain: () => void;
  onBack: () => void;
};

/** The state of an application to a moderator, and what is still missing from it. */
export function ApplicationView({ application, query, onAgain, onBack }: Props) {
  const { navigate } = useStack<SupportParams>();
  const { id, status, reason, ticketId } = application;
  const change = useBusinessIdentityChange();
  const actions = useActions<ProofAction | "withdraw">(
    () => business_customer.title,
    () => `${id} ${status}`,
  );
  const proofs = useProofs(application, actions);
  const { busy, running } = actions;
  const support = ticketId && {
    label: texts.support,
    onPress: () => navigate("SupportChat", { ticketId }),
  };
  const again = <Button label={texts.retry_application} disabled={busy} onPress={onAgain} />;

  return (
    <BusinessPage
      title={texts.title}
      head={heads[status]}
      onBack={onBack}
      error={actions.failure?.text}
      bar={
        {
          draft: application.statementAvailable ? (
            <Button
              label={texts.submit}
              disabled={busy || !proofs.keys.pdf || !proofs.keys.sig}
              loading={running === "submit"}
              onPress={proofs.submitSigned}
            />
          ) : (
            <Button
              label={texts.no_signature_action}
              disabled={busy}
              loading={running === "documents"}
              onPress={proofs.submitUnsigned}
            />
          ),
          pending: support && <Button {...support} />,
          approved: <Button label={texts.continue} onPress={onBack} />,
          rejected: (
            <>
              {again}
              {support && <Button {...support} variant="plain" />}
            </>
          ),
          withdrawn: again,
        }[status]
      }
    >
      <IdentityOutdated query={query} />
      {status === "rejected" && (
        <InlineNotice
          tone="error"
          title={texts.rejection_reason_title}
          body={reason || texts.rejection_reason_missing}
          testID="business-identity-rejection"
        />
      )}
      {status !== "rejected" && reason && (
        <InlineNotice tone="info" title={texts.moderator_comment} body={reason} />
      )}
      {status === "draft" && (
        <Proofs
          proofs={proofs}
          isSignable={application.statementAvailable}
          busy={busy}
          running={running}
        />
      )}
      <Section title={status === "rejected" ? texts.rejected_account_data : texts.account_data}>
        <FactRows facts={factsOf(application)} />
      </Section>
      <Rows bare>
        {support && status !== "rejected" && status !== "pending" && (
          <Row title={support.label} onPress={support.onPress} />
        )}
        <Row
          title={texts.refresh}
          isAction
          disabled={busy}
          loading={query.isFetching}
          onPress={() => void query.refetch()}
        />
        {(status === "draft" || status === "pending") && (
          <Row
            title={texts.withdraw}
            isAction
            isDanger
            disabled={busy}
            loading={running === "withdraw"}
            onPress={() =>
              actions.change("withdraw", () => change(() => withdrawBusinessIdentity(id)))
            }
          />
        )}
      </Rows>
    </BusinessPage>
  );
}

import type { LegalEntityResponse } from "@quorvel/contract/business";
import { business_customer as texts } from "#/i18n/ru/business_customer";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import { Row, Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { BusinessPage } from "../BusinessPage";
import { BusinessEmailVerification } from "../email/BusinessEmailVerification";
import { useBusinessEmail } from "../email/useBusinessEmail";
import { usePaperViewer } from "../paper/usePaperViewer";
import { type ReadState, RefreshFailed } from "../RefreshFailed";
import { Requisites } from "../Requisites";
import { headOf } from "./heads";
import { Renewal } from "./Renewal";
import { Suspension } from "./Suspension";
import { useProfileActions } from "./useProfileActions";

type Props = {
  profile: LegalEntityResponse;
  query: ReadState & { refetch: () => Promise<unknown> };
  /** Asks for the representative's passport. */
  onProve: () => void;
  onRefresh: () => void;
};

/** A business that is connected or being checked: its state, and what the customer can do. */
export function ConnectedBusiness({ profile, query, onProve, onRefresh }: Props) {
  const { navigate } = useStack<CustomerStackParams>();
  const { business } = profile;
  const { kind, suspension, rejectionReason } = business;
  const isApproved = business.status === "approved";
  const isHeld = suspension?.reason === "manual";
  const viewer = usePaperViewer();
  const email = useBusinessEmail(profile.contactEmail);
  const { actions, renewal, checked, recheck, openPaper, askToDisconnect } = useProfileActions(
    business,
    query.refetch,
    viewer.show,
  );
  const { busy, running } = actions;
  // A rejected business has to be disconnected before new papers can be sent.
  const mustLeave = business.status === "rejected" && !isHeld;

  return (
    <BusinessPage
      title={isApproved ? texts.profile_title : texts.title}
      head={headOf(business)}
      error={actions.failure?.text}
      bar={
        mustLeave ? (
          <Button
            label={texts.disconnect}
            variant="secondary"
            disabled={busy}
            loading={running === "disconnect"}
            onPress={askToDisconnect}
          />
        ) : (
          business.status === "pending" &&
          !query.isError && (
            <Button
              label={texts.refresh}
              variant="secondary"
              loading={query.isFetching}
              onPress={onRefresh}
            />
          )
        )
      }
    >
      <RefreshFailed queries={[query]} text={texts.profile_refresh_error} onRefresh={onRefresh} />
      {suspension && <Suspension suspension={suspension} />}
      {rejectionReason && <InlineNotice tone="error" title={rejectionReason} />}
      {isApproved && profile.representativeVerified === false && (
        <InlineNotice
          tone="info"
          title={texts.representative_identity_title}
          body={texts.representative_missing_hint}
          actionLabel={texts.representative_identity_submit}
          onAction={onProve}
          testID="business-representative-missing"
        />
      )}
      <Rows>
        <Row
          icon="receipt-text"
          title={texts.documents}
          onPress={() => navigate("CustomerDocuments")}
        />
        {business.documentKey && (
          <Row
            icon="file-text"
            title={texts.view_poa}
            disabled={busy}
            loading={running === "open"}
            onPress={openPaper}
          />
        )}
      </Rows>
      <Requisites party={{ ...profile, ...business, managerName: null }} />
      {isApproved && (
        <Button
          label={texts.recheck}
          variant="secondary"
          disabled={busy}
          loading={running === "recheck"}
          onPress={recheck}
        />
      )}
      {checked && (
        <InlineNotice
          tone="info"
          title={texts.recheck_done}
          body={checked}
          testID="business-recheck-result"
        />
      )}
      <Section title={texts.email}>
        <BusinessEmailVerification {...email.field} />
      </Section>
      {isApproved && !isHeld && renewal.isOpen && <Renewal renewal={renewal} actions={actions} />}
      <Rows>
        {isApproved && !isHeld && kind === "org" && !renewal.isOpen && (
          <Row
            icon="file-text"
            title={texts.renew_poa_upload}
            disabled={busy}
            onPress={renewal.open}
          />
        )}
        {!mustLeave && (
          <Row
            icon="unlink"
            title={texts.disconnect}
            isDanger
            isAction
            disabled={busy || isHeld}
            loading={running === "disconnect"}
            onPress={askToDisconnect}
          />
        )}
      </Rows>
      {viewer.lightbox}
    </BusinessPage>
  );
}

import { PDN_CONSENT_CURRENT_VERSION } from "@quorvel/contract/identity-verification";
import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { useShallow } from "zustand/react/shallow";
import { useSubmitIdentity } from "../../../api/identity";
import { legalDocumentKey } from "../../../api/keys";
import { useLegalDocumentCurrent } from "../../../api/legalDocuments";
import { refresh } from "../../../api/requests";
import { errCode } from "../../../base/errors";
import { apiErrorMessage } from "../../../i18n/apiErrorMessage";
import { identity } from "../../../i18n/ru/mode/performer/identity";
import { AppDialog } from "../../../ui/dialog/dialogStore";
import { photosOf, useIdentityDraft } from "./identityDraft";

const texts = identity.selfie;

/** Sends the photos for review. The status then tells so, and `IdentityFlow` goes by that. */
export function useSubmission(isCustomer: boolean) {
  const cache = useQueryClient();
  const consent = useLegalDocumentCurrent("pdn_consent").data;
  const { mutateAsync, isPending } = useSubmitIdentity();
  const [error, setError] = useState<string | null>(null);
  const photos = useIdentityDraft(useShallow((draft) => photosOf(draft, isCustomer)));

  const submit = async () => {
    if (!photos) return setError(texts.submit_error);
    setError(null);
    const consentTextVersion = consent?.version ?? PDN_CONSENT_CURRENT_VERSION;
    try {
      await mutateAsync({ ...photos, consentAccepted: true, consentTextVersion });
    } catch (failure) {
      const code = errCode(failure);
      console.warn("[IdentSelfie] submit failed", { code });
      const draft = useIdentityDraft.getState();
      // The person has given the check up meanwhile, or is gone.
      if (!draft.hasConsent) return;
      const isOutdated = code === "PDN_CONSENT_VERSION_OUTDATED";
      const text = isOutdated ? texts.submit_consent_outdated : apiErrorMessage(failure);
      AppDialog.alert(text);
      setError(text);
      if (!isOutdated) return;
      // The next try must not name the same version again.
      refresh(cache, [legalDocumentKey("pdn_consent")]);
      draft.reset();
    }
  };
  return { error, isPending, isComplete: photos !== undefined, submit: () => void submit() };
}

import { PDN_CONSENT_CURRENT_VERSION } from "@quorvel/contract/identity-verification";
import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { useShallow } from "zustand/react/shallow";
import { useSubmitIdentity } from "../../../api/identity";
import { legalDocumentKey } from "../../../api/keys";
import { useLegalDocumentCurrent } from "../../../api/legalDocuments";
import { refresh } from "../../../api/request/requests";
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
  const photos = useIdentityDraft(useShallow((draft) => photosOf(draft, isCustomer)));
  const [failure, setFailure] = useState<{ text: string; photos: typeof photos } | null>(null);
  const tell = (text: string) => setFailure({ text, photos });

  const submit = async () => {
    if (!photos) return tell(texts.submit_error);
    setFailure(null);
    const consentTextVersion = consent?.version ?? PDN_CONSENT_CURRENT_VERSION;
    try {
      await mutateAsync({ ...photos, consentAccepted: true, consentTextVersion });
      useIdentityDraft.getState().reset();
    } catch (error) {
      const code = errCode(error);
      console.warn("[IdentSelfie] submit failed", { code });
      const isOutdated = code === "PDN_CONSENT_VERSION_OUTDATED";
      const text = isOutdated ? texts.submit_consent_outdated : apiErrorMessage(error);
      AppDialog.alert(text);
      tell(text);
      if (!isOutdated) return;
      // The next try must not name the same version again.
      refresh(cache, [legalDocumentKey("pdn_consent")]);
      useIdentityDraft.getState().reset();
    }
  };
  return {
    // A photo that was taken anew may have mended it.
    error: failure?.photos === photos ? (failure?.text ?? null) : null,
    isPending,
    isComplete: photos !== undefined,
    submit: () => void submit(),
  };
}

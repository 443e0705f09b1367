import { PDN_CONSENT_CURRENT_VERSION } from "@quorvel/contract/identity-verification";
import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { useShallow } from "zustand/react/shallow";
import { isIdentityUnderReview, useSubmitIdentity } from "#/api/identity";
import { legalDocumentKey } from "#/api/keys";
import { useLegalDocumentCurrent, useReadLegalDocument } from "#/api/legalDocuments";
import { ApiError, errCode } from "#/base/errors";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { identity } from "#/i18n/ru/mode/performer/identity";
import { useAuthStore } from "#/session/session";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { useOneRun } from "#/ui/form/useOneRun";
import { photosOf, useIdentityDraft } from "./identityDraft";

const texts = identity.selfie;

/** Sends the photos for review. The status then tells so, and `IdentityFlow` goes by that. */
export function useSubmission(isCustomer: boolean) {
  const cache = useQueryClient();
  // The edition of now counts: nobody has agreed to one that comes out while they take their photos.
  useLegalDocumentCurrent("pdn_consent");
  const readDocument = useReadLegalDocument();
  const { mutateAsync } = useSubmitIdentity();
  const { busy, run } = useOneRun();
  const photos = useIdentityDraft(useShallow((draft) => photosOf(draft, isCustomer)));
  const [failure, setFailure] = useState<{ text: string; photos: typeof photos } | null>(null);
  const tell = (text: string) => setFailure({ text, photos });

  const submit = async () => {
    if (!photos) return tell(texts.submit_error);
    setFailure(null);
    const { userId } = useAuthStore.getState();
    try {
      const consent = await readDocument("pdn_consent");
      // On a weak line the check may have been given up, or its person gone.
      if (!useIdentityDraft.getState().hasConsent) return;
      const consentTextVersion = consent?.version ?? PDN_CONSENT_CURRENT_VERSION;
      await mutateAsync({ ...photos, consentAccepted: true, consentTextVersion });
      useIdentityDraft.getState().reset();
    } catch (error) {
      console.warn("[IdentSelfie] submit failed", { code: errCode(error) });
      // The photos have arrived after all, as their status told, or their person has gone.
      if (isIdentityUnderReview(cache) || useAuthStore.getState().userId !== userId) return;
      const isOutdated = error instanceof ApiError && error.code === "PDN_CONSENT_VERSION_OUTDATED";
      const text = isOutdated ? texts.submit_consent_outdated : apiErrorMessage(error);
      AppDialog.alert(text);
      tell(text);
      if (!isOutdated) return;
      // The next try must not name the same version again.
      void cache.resetQueries({ queryKey: legalDocumentKey("pdn_consent") });
      useIdentityDraft.getState().reset();
    }
  };
  return {
    // A photo that was taken anew may have mended it.
    error: failure?.photos === photos ? (failure?.text ?? null) : null,
    isPending: busy,
    isComplete: photos !== undefined,
    submit: () => run(submit),
  };
}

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

/** Sends the photos for review. The new status then makes `IdentityFlow` lead on. */
export function useSubmission(isCustomer: boolean) {
  const cache = useQueryClient();
  // Loads the document before the photos are taken: the user agrees to this version, not to one
  // that is published meanwhile.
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
      // On a weak line this takes a while. The user may have given the check up or signed out.
      if (!useIdentityDraft.getState().hasConsent) return;
      const consentTextVersion = consent?.version ?? PDN_CONSENT_CURRENT_VERSION;
      await mutateAsync({ ...photos, consentAccepted: true, consentTextVersion });
      useIdentityDraft.getState().reset();
    } catch (error) {
      console.warn("[IdentSelfie] submit failed", { code: errCode(error) });
      // No failure if the photos have arrived after all, or if their user has signed out.
      if (isIdentityUnderReview(cache) || useAuthStore.getState().userId !== userId) return;
      const isOutdated = error instanceof ApiError && error.code === "PDN_CONSENT_VERSION_OUTDATED";
      const text = isOutdated ? texts.submit_consent_outdated : apiErrorMessage(error);
      AppDialog.alert(text);
      tell(text);
      if (!isOutdated) return;
      // Otherwise the next try would name the same old version again.
      void cache.resetQueries({ queryKey: legalDocumentKey("pdn_consent") });
      useIdentityDraft.getState().reset();
    }
  };
  return {
    // After a photo was taken again, the failure may no longer hold.
    error: failure?.photos === photos ? (failure?.text ?? null) : null,
    isPending: busy,
    isComplete: photos !== undefined,
    submit: () => run(submit),
  };
}

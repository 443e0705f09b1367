import type { CustomerBusinessProfile } from "@quorvel/contract/business";
import { useState } from "react";
import {
  businessDocumentUrl,
  recheckBusinessProfile,
  renewBusinessAuthority,
  useDisconnectBusiness,
} from "#/api/business";
import { askTwice } from "#/api/request/unanswered";
import { useSendOnce } from "#/api/request/useSendOnce";
import { business_customer as texts } from "#/i18n/ru/business_customer";
import { common } from "#/i18n/ru/common";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { useActions } from "#/ui/form/useActions";
import { useAuthorityPaper } from "../paper/useAuthorityPaper";

/** The register, asked anew, has said nothing that would change the profile. */
const unanswered = ["unavailable", "incomplete", "not_found", "registration_changed"];

/** What a customer does with a business that is connected. */
export function useProfileActions(
  { applicationId, status, documentKey }: CustomerBusinessProfile,
  readProfile: () => Promise<unknown>,
  showPaper: (uri: string, isPdf: boolean) => void,
) {
  const actions = useActions<"open" | "recheck" | "paper" | "renew" | "disconnect">(
    () => texts.title,
    () => `${applicationId} ${status}`,
  );
  const { mutateAsync: disconnect } = useDisconnectBusiness();
  const sendOnce = useSendOnce();
  const paper = useAuthorityPaper();
  const [checked, setChecked] = useState<string>();
  const [renewed, setRenewed] = useState<string>();

  const endRenewal = () => {
    setRenewed(undefined);
    paper.discard();
  };
  const renew = async () => {
    const key = paper.paper?.key;
    if (!key) return;
    try {
      await sendOnce([applicationId, key], (idempotencyKey) =>
        askTwice(() => renewBusinessAuthority(applicationId, key, idempotencyKey)),
      );
      endRenewal();
      setChecked(undefined);
    } finally {
      // Also after a failure: the answer alone may have been lost.
      await readProfile();
    }
  };

  return {
    actions,
    /** What came of asking the register. */
    checked,
    recheck: () =>
      actions.prepare("recheck", async () => {
        setChecked(undefined);
        const { outcome } = await recheckBusinessProfile(applicationId);
        setChecked(unanswered.includes(outcome) ? texts.recheck_later : texts.recheck_ok);
        await readProfile();
      }),
    openPaper: () =>
      actions.prepare("open", async () => {
        const { url } = await businessDocumentUrl();
        if (url?.startsWith("https://")) showPaper(url, documentKey?.endsWith(".pdf") ?? false);
      }),
    renewal: {
      // Once there is a new application, the old one's renewal is over.
      isOpen: renewed === applicationId,
      paper,
      open(): void {
        // One that was sent already may still be there: its answer got lost.
        paper.discard();
        setRenewed(applicationId);
      },
      cancel: endRenewal,
      send: () => actions.change("renew", renew),
    },
    askToDisconnect: () =>
      AppDialog.alert(texts.disconnect, texts.disconnect_hint, [
        { text: common.cancel, style: "cancel" },
        {
          text: texts.disconnect,
          style: "destructive",
          onPress: () => actions.change("disconnect", () => disconnect()),
        },
      ]),
  };
}

export type ProfileActions = ReturnType<typeof useProfileActions>;

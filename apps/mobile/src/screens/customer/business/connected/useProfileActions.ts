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

/** Outcomes of a check in which the register gave no usable answer. */
const unanswered = ["unavailable", "incomplete", "not_found", "registration_changed"];

/** What a customer can do with a connected business. */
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
      // Also after a failure, as only the answer may have been lost.
      await readProfile();
    }
  };

  return {
    actions,
    /** The result of the last check in the register. */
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
      // A renewal makes a new application, which closes this form.
      isOpen: renewed === applicationId,
      paper,
      open(): void {
        // Removes a paper that may be left from a renewal whose answer was lost.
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

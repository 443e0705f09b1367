import { useState } from "react";
import {
  businessIdentityDocument,
  businessIdentityUpload,
  submitBusinessIdentity,
  useBusinessIdentityChange,
} from "#/api/businessIdentity";
import { useSendOnce } from "#/api/request/useSendOnce";
import { business_identity as texts } from "#/i18n/ru/business_identity";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { discardFile } from "#/platform/storage/discardFile";
import { pickDocument } from "#/session/pickedDocument";
import type { useActions } from "#/ui/form/useActions";
import { fileFailureText, putPaper } from "../paper/putPaper";
import type { Application } from "./application";

export type ProofAction = "open" | "pdf" | "sig" | "submit" | "documents";
type Kind = "pdf" | "sig";

const wishes = {
  pdf: { kind: "pdf", copyName: "statement", maxBytes: 10 * 1024 * 1024 },
  sig: { kind: "any", copyName: "statement", maxBytes: 1024 * 1024 },
} as const;

const failureText = fileFailureText(texts.file_error);

/** Sends an application with a signed statement, or without one: support then asks for papers. */
export function useProofs(
  { id }: Application,
  actions: Pick<ReturnType<typeof useActions<ProofAction>>, "change" | "prepare">,
) {
  const navigation = useStack<CustomerStackParams>();
  const change = useBusinessIdentityChange();
  const sendOnce = useSendOnce();
  const [keys, setKeys] = useState<Partial<Record<Kind, string>>>({});

  const submit = (body: Parameters<typeof submitBusinessIdentity>[0]) =>
    change(() => sendOnce(body, (key) => submitBusinessIdentity(body, key)));

  const upload = async (kind: Kind) => {
    const picked = await pickDocument(wishes[kind]);
    if (!picked) return;
    try {
      if (kind === "sig" && !/\.sig$/i.test(picked.name)) throw new Error("Not a signature");
      const key = await putPaper(picked, wishes[kind].maxBytes, () =>
        businessIdentityUpload(id, kind),
      );
      setKeys((before) => ({ ...before, [kind]: key }));
    } finally {
      discardFile(picked.uri);
    }
  };

  return {
    keys,
    upload: (kind: Kind) => actions.prepare(kind, () => upload(kind), failureText),
    openStatement: () =>
      actions.prepare("open", async () => {
        const { url } = await businessIdentityDocument(id);
        if (!url || !navigation.isFocused()) return;
        navigation.navigate("BusinessDocument", { uri: url, title: texts.statement_title });
      }),
    submitSigned: () =>
      actions.change("submit", () =>
        submit({
          applicationId: id,
          method: "qualified_signature",
          pdfKey: keys.pdf,
          signatureKey: keys.sig,
        }),
      ),
    submitUnsigned: () =>
      actions.change("documents", () => submit({ applicationId: id, method: "documents" })),
  };
}

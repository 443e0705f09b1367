import { BusinessDocumentUploadRequestSchema } from "@quorvel/contract/business";
import { useEffect, useState } from "react";
import { businessDocumentUpload } from "#/api/business";
import { useIsPresent } from "#/base/useIsPresent";
import { business_customer } from "#/i18n/ru/business_customer";
import { discardFile } from "#/platform/storage/discardFile";
import { pickDocument } from "#/session/pickedDocument";
import { fileFailureText, putPaper } from "./putPaper";

/** An uploaded power of attorney. `uri` is the copy on this phone, for the preview. */
type AuthorityPaper = { key: string; uri: string; isPdf: boolean };

const MAX_BYTES = 10 * 1024 * 1024;

/** Attaches a power of attorney. The phone's copy is deleted with it, or with the screen. */
export function useAuthorityPaper() {
  const [paper, setPaper] = useState<AuthorityPaper>();
  const uri = paper?.uri;
  useEffect(() => (uri ? () => discardFile(uri) : undefined), [uri]);

  const isOpen = useIsPresent();

  const select = async () => {
    const wish = { kind: "pdfOrPicture", copyName: "authority", maxBytes: MAX_BYTES } as const;
    const picked = await pickDocument(wish);
    if (!picked) return;
    try {
      const { mimeType } = BusinessDocumentUploadRequestSchema.parse({ mimeType: picked.mimeType });
      const key = await putPaper(picked, MAX_BYTES, () => businessDocumentUpload(mimeType));
      if (!isOpen()) return discardFile(picked.uri);
      setPaper({ key, uri: picked.uri, isPdf: mimeType === "application/pdf" });
    } catch (failure) {
      discardFile(picked.uri);
      throw failure;
    }
  };

  return {
    paper,
    select,
    discard: () => setPaper(undefined),
    failureText: fileFailureText(business_customer.file_error),
  };
}

import { BusinessDocumentUploadRequestSchema } from "@quorvel/contract/business";
import { useEffect, useState } from "react";
import { businessDocumentUpload } from "#/api/business";
import { useIsPresent } from "#/base/useIsPresent";
import { business_customer } from "#/i18n/ru/business_customer";
import { discardFile } from "#/platform/storage/discardFile";
import { pickDocument } from "#/session/pickedDocument";
import { fileFailureText, putPaper } from "./putPaper";

/** A power of attorney that has been uploaded; `uri` is this phone's copy, to look at. */
type AuthorityPaper = { key: string; uri: string; isPdf: boolean };

const MAX_BYTES = 10 * 1024 * 1024;

/** The power of attorney that somebody attaches. Its copy goes with it, and with the screen. */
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

import { type LegalDocType, resolveLegalDocTypeByFile } from "@quorvel/contract/legal-documents";
import { legal } from "#/i18n/ru/legal";

/**
 * Opens a link to another legal document inside the application. Returns true for a web page, which
 * the caller opens in the browser.
 */
export const makeLegalLinkPress =
  (open: (docType: LegalDocType, title: string) => void) =>
  (target: string): boolean => {
    const docType = resolveLegalDocTypeByFile(target);
    if (!docType) return /^https?:\/\//i.test(target);
    open(docType, legal.doc_type_labels[docType]);
    return false;
  };

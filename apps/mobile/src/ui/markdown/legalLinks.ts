import { type LegalDocType, resolveLegalDocTypeByFile } from "@quorvel/contract/legal-documents";
import { legal } from "#/i18n/ru/legal";

/**
 * What a link within a legal document does: other documents open here. Tells whether the link is to
 * be opened outside the application.
 */
export const makeLegalLinkPress =
  (open: (docType: LegalDocType, title: string) => void) =>
  (target: string): boolean => {
    const docType = resolveLegalDocTypeByFile(target);
    if (!docType) return /^https?:\/\//i.test(target);
    open(docType, legal.doc_type_labels[docType]);
    return false;
  };

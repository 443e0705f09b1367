import { type LegalDocType, resolveLegalDocTypeByFile } from "@quorvel/contract/legal-documents";
import { StackActions, useNavigation } from "@react-navigation/native";
import { ruStrings } from "../../i18n/ruStrings";
import { openLink } from "../../platform/openLink";
import type { OnLinkPress } from "./MarkdownBlock";

/**
 * What a link within a legal document does: other documents open here. Tells whether the link is to
 * be opened outside the application.
 */
export const makeLegalLinkPress =
  (open: (docType: LegalDocType, title: string) => void) =>
  (target: string): boolean => {
    const docType = resolveLegalDocTypeByFile(target);
    if (!docType) return /^https?:\/\//i.test(target);
    open(docType, ruStrings.legal.doc_type_labels[docType]);
    return false;
  };

/** Opens a document that another one links to on top of the screen, and web pages outside. */
export function useLegalLinkPress(): OnLinkPress {
  const navigation = useNavigation();
  const follow = makeLegalLinkPress((docType, title) =>
    navigation.dispatch(StackActions.push("PolicyDoc", { docType, title })),
  );
  return (target) => {
    if (follow(target)) openLink(target);
  };
}

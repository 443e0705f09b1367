import { SimpleMarkdown } from "./SimpleMarkdown";
import { useLegalLinkPress } from "./useLegalLinkPress";

/** The text of a legal document, with working links. */
export const LegalDocumentBody = ({ body }: { body: string }) => (
  <SimpleMarkdown source={body} onLinkPress={useLegalLinkPress()} />
);

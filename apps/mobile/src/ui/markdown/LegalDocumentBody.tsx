import { SimpleMarkdown } from "./SimpleMarkdown";
import { useLegalLinkPress } from "./useLegalLinkPress";

/** The text of a legal document within a screen; its links work. */
export const LegalDocumentBody = ({ body }: { body: string }) => (
  <SimpleMarkdown source={body} onLinkPress={useLegalLinkPress()} />
);

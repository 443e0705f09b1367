import { useLegalLinkPress } from "./useLegalLinkPress";
import { SimpleMarkdown } from "./SimpleMarkdown";

/** The text of a legal document within a screen; its links work. */
export const LegalDocumentBody = ({ body }: { body: string }) => (
  <SimpleMarkdown source={body} onLinkPress={useLegalLinkPress()} />
);

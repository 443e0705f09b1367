import { files } from "./files";

/** Photos and papers show people and their secrets: none stays that nobody needs. */
export const discardFile = (uri: string): void => void files.delete(uri).catch(() => {});

import { files } from "./files";

/** Deletes a file that is no longer needed: photos and papers hold personal data. */
export const discardFile = (uri: string): void => void files.delete(uri).catch(() => {});

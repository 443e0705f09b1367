import { getDocumentAsync } from "expo-document-picker";
import { type DocumentKind, documentTypes } from "./documentPicker.types";

/** One file by the system's own picker, as a copy. Null when the user cancelled. */
export async function openDocumentPicker(kind: DocumentKind) {
  const { assets } = await getDocumentAsync({ type: documentTypes[kind], base64: false });
  return assets?.[0] ?? null;
}

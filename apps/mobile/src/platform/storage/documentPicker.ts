import { getDocumentAsync } from "expo-document-picker";

export type DocumentKind = "pdf" | "pdfOrPicture" | "any";

const types: Record<DocumentKind, string[]> = {
  pdf: ["application/pdf"],
  pdfOrPicture: ["application/pdf", "image/*"],
  any: ["*/*"],
};

/** One file by the system's own picker, as a copy. Null when the user cancelled. */
export async function openDocumentPicker(kind: DocumentKind) {
  const { assets } = await getDocumentAsync({ type: types[kind], base64: false });
  return assets?.[0] ?? null;
}

import { type DocumentKind, documentTypes } from "./documentPicker.types";
import { pickFile } from "./pickFile.web";

export async function openDocumentPicker(kind: DocumentKind) {
  const file = await pickFile(documentTypes[kind].join());
  if (!file) return null;
  // For an unknown type a browser gives an empty text, and a phone nothing.
  const mimeType = file.type || undefined;
  return { uri: URL.createObjectURL(file), name: file.name, mimeType, size: file.size };
}

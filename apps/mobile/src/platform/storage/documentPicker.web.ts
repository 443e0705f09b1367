import { type DocumentKind, documentTypes } from "./documentPicker.types";
import { pickFile } from "./pickFile.web";

export async function openDocumentPicker(kind: DocumentKind) {
  const file = await pickFile(documentTypes[kind].join());
  if (!file) return null;
  // An unknown type is empty in a browser, and absent on a phone.
  const mimeType = file.type || undefined;
  return { uri: URL.createObjectURL(file), name: file.name, mimeType, size: file.size };
}

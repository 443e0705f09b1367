export type DocumentKind = "pdf" | "pdfOrPicture" | "any";

export const documentTypes: Record<DocumentKind, string[]> = {
  pdf: ["application/pdf"],
  pdfOrPicture: ["application/pdf", "image/*"],
  any: ["*/*"],
};

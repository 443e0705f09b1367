/*
 * Runs `pickDocument` with a stubbed picker but the real `files` module, so a copy is really made
 * and deleted. `vi.doMock` isn't hoisted and reaches only imports that run after it.
 */
import { expect, it, vi } from "vitest";
import { files } from "#/platform/storage/files";

const picked = {
  uri: "data:application/pdf,paper",
  name: "Доверенность.PDF",
  mimeType: "application/pdf",
  size: 5,
};
const openDocumentPicker = vi.fn();
vi.doMock("#/platform/storage/documentPicker", () => ({ openDocumentPicker }));
const { discardPickedDocuments, pickDocument } = await import("./pickedDocument");

/**
 * The limit equals `picked.size`: 5 > 5 is false and passes, while the size of 6 below is refused.
 */
const wish = { kind: "pdf", copyName: "authority", maxBytes: 5 } as const;

it("gives a copy of its own, which goes with the person", async () => {
  openDocumentPicker.mockResolvedValue(picked);
  const document = await pickDocument(wish);
  expect(document?.uri).toMatch(/^file:\/\/.*\/authority-\d+\.pdf$/);
  expect(document).toMatchObject({ name: "Доверенность.PDF", mimeType: "application/pdf" });
  const uri = document?.uri ?? "";
  expect(new TextDecoder().decode(await files.read(uri))).toBe("paper");
  discardPickedDocuments();
  // `discardPickedDocuments` returns nothing to await, so the deletion has to be polled for.
  await vi.waitFor(async () => expect(await files.exists(uri)).toBe(false));
});

it("tells a change of mind from a document that is too large", async () => {
  openDocumentPicker.mockResolvedValueOnce(null);
  expect(await pickDocument(wish)).toBeNull();
  openDocumentPicker.mockResolvedValueOnce({ ...picked, size: 6 });
  await expect(pickDocument(wish)).rejects.toThrow("FILE_TOO_LARGE");
});

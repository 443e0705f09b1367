import { expect, it } from "vitest";
import { openDocumentPicker } from "./documentPicker";

const fieldOnPage = () => document.querySelector("input[type=file]");

it.each([{ answers: ["cancel"] }, { answers: ["change", "change"] }])(
  "leaves nothing behind when a file dialog answers with $answers",
  async ({ answers }) => {
    const picked = openDocumentPicker("pdf");
    const field = fieldOnPage();
    for (const answer of answers) field?.dispatchEvent(new Event(answer));
    expect(await picked).toBeNull();
    expect(fieldOnPage()).toBeNull();
  },
);

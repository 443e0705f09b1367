import { expect, test } from "vitest";
import { editCells } from "./codeEdit";

/** Cells are written as one text, with "." for an empty one. */
const cellsOf = (text: string) => [...text].map((digit) => (digit === "." ? "" : digit));

test.each([
  // before, cell, its new text → after, next cell ("-" when the focus stays, "last" at the end)
  ["......", 0, "1", "1.....", 1],
  ["12345.", 5, "6", "123456", "last"],
  ["12.456", 2, "3", "123456", 3],
  ["123456", 2, "", "12.456", "-"],
  ["123456", 2, "x", "12.456", "-"],
  ["......", 2, "789", "..789.", 5],
  ["1.....", 0, "19", "19....", 2],
  ["1234..", 4, "567", "123456", "last"],
  ["......", 4, "123456", "123456", "last"],
  ["987654", 3, "12 34-5678", "123456", "last"],
])("%s with “%3$s” in cell %i", (before, cell, text, after, next) => {
  const { cells, focus, isLast } = editCells(cellsOf(before), cell, text);
  expect({
    after: cells.map((digit) => digit || ".").join(""),
    next: isLast ? "last" : (focus ?? "-"),
  }).toEqual({
    after,
    next,
  });
});

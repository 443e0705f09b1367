import { extractDigits } from "#/i18n/phone";

export const CODE_LENGTH = 6;

/** Each cell holds one digit, or nothing. */
export type Cells = readonly string[];

export const emptyCells: Cells = Array.from({ length: CODE_LENGTH }, () => "");

type Edit = {
  cells: Cells;
  /** The cell that the next digit belongs to; absent when the focus stays. */
  focus?: number;
  /** The last cell got its digit: the code may go out. */
  isLast: boolean;
};

/** How a changed text in one cell changes all of them: pasted or autofilled digits spread. */
export function editCells(cells: Cells, index: number, text: string): Edit {
  const digits = extractDigits(text);
  const start = digits.length >= CODE_LENGTH ? 0 : index;
  const next = start + Math.max(1, digits.length);
  const typed = (at: number) => digits[at - start] ?? "";
  const edited = cells.map((held, at) => (at >= start && at < next ? typed(at) : held));
  if (digits === "") return { cells: edited, isLast: false };
  return next < CODE_LENGTH
    ? { cells: edited, focus: next, isLast: false }
    : { cells: edited, isLast: true };
}

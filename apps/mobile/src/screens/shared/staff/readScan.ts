import { parseQuorvelScan, type QuorvelScan, QuorvelScanError } from "@quorvel/contract/scan";
import { APP_CONTOUR } from "#/base/env";

type Reading =
  | { scan: QuorvelScan }
  /** Why none of them will do, and the value that stands for them. */
  | { refusal: string; value: string };

/**
 * The first good code of those in view; the others don't matter then. Nothing for a code that was
 * refused already and is still in view.
 */
export function readScan(values: readonly string[], refused: string): Reading | null {
  let refusal: string | undefined;
  for (const value of values) {
    if (value === "" || value === refused) continue;
    try {
      return { scan: parseQuorvelScan(value, APP_CONTOUR) };
    } catch (error) {
      refusal ??= error instanceof QuorvelScanError ? error.message : "Не удалось прочитать код.";
    }
  }
  return refusal === undefined ? null : { refusal, value: values[0] ?? "" };
}

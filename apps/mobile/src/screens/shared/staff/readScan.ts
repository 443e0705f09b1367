import { parseQuorvelScan, type QuorvelScan, QuorvelScanError } from "@quorvel/contract/scan";
import { APP_CONTOUR } from "#/base/env";

type Reading =
  | { scan: QuorvelScan }
  /** Why all codes were refused, and the first of them. */
  | { refusal: string; value: string };

/**
 * Finds the first valid code among those in view. Null if there are none but the one that was
 * refused before and is still in view.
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

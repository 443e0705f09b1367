import { ApiError, NetworkError } from "../api/errors";
import { codeText } from "./codeText";
import { fill } from "./fill";
import { ruStrings } from "./ruStrings";

/** What to tell the user about any failure. */
export function apiErrorMessage(failure: unknown): string {
  if (failure instanceof ApiError) {
    const known = codeText(ruStrings.errors, failure.code);
    if (known !== undefined) return fill(known, { n: failure.retryAfter ?? 60 });
    if (failure.message.trim() !== "") return failure.message;
  }
  if (failure instanceof NetworkError) return ruStrings.errors.NETWORK;
  return ruStrings.common.unknown_error;
}

import { ApiError, NetworkError } from "../base/errors";
import { codeText } from "./codeText";
import { fill } from "./fill";
import { common } from "./ru/common";
import { errors } from "./ru/errors";

/** What to tell the user about any failure. */
export function apiErrorMessage(failure: unknown): string {
  if (failure instanceof ApiError) {
    const known = codeText(errors, failure.code);
    if (known !== undefined) return fill(known, { n: failure.retryAfter ?? 60 });
    if (failure.message.trim() !== "") return failure.message;
  }
  if (failure instanceof NetworkError) return errors.NETWORK;
  return common.unknown_error;
}

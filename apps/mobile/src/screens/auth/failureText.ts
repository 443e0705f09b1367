import { ApiError, NetworkError } from "../../api/errors";
import { apiErrorMessage } from "../../i18n/apiErrorMessage";
import { ruStrings } from "../../i18n/ruStrings";

/** Why no code went out. Only the given refusals are explained; all else is "something went wrong". */
export const sendFailureText = (failure: unknown, explained: readonly string[]): string =>
  failure instanceof ApiError && explained.includes(failure.code)
    ? apiErrorMessage(failure)
    : ruStrings.common.unknown_error;

export const checkFailureText = (failure: unknown): string =>
  codeOf(failure) === "UNAUTHORIZED" ? ruStrings.auth.otp.invalid : apiErrorMessage(failure);

/** After these the digits are of no use any more. */
export const spoilsCode = (failure: unknown): boolean =>
  ["UNAUTHORIZED", "OTP_LIMIT"].includes(codeOf(failure));

export function codeOf(failure: unknown): string {
  if (failure instanceof ApiError) return failure.code;
  return failure instanceof NetworkError ? "NETWORK" : "CLIENT_ERROR";
}

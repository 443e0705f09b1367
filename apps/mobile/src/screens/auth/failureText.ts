import { ApiError, NetworkError } from "#/base/errors";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { auth } from "#/i18n/ru/auth";
import { common } from "#/i18n/ru/common";

/** Why no code was sent. Only refusals in `explained` have a text of their own. */
export const sendFailureText = (
  failure: unknown,
  explained: readonly ApiError["code"][],
): string =>
  failure instanceof NetworkError ||
  (failure instanceof ApiError && explained.includes(failure.code))
    ? apiErrorMessage(failure)
    : common.unknown_error;

export const checkFailureText = (failure: unknown): string =>
  codeOf(failure) === "UNAUTHORIZED" ? auth.otp.invalid : apiErrorMessage(failure);

/** After these failures the typed code can't be used any more. */
export const spoilsCode = (failure: unknown): boolean =>
  codeOf(failure) === "UNAUTHORIZED" || codeOf(failure) === "OTP_LIMIT";

export function codeOf(failure: unknown) {
  if (failure instanceof ApiError) return failure.code;
  return failure instanceof NetworkError ? "NETWORK" : "CLIENT_ERROR";
}

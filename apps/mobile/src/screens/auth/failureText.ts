import { ApiError, NetworkError } from "#/base/errors";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { auth } from "#/i18n/ru/auth";
import { common } from "#/i18n/ru/common";

/** Why no code went out. Of the refusals only the given ones are explained. */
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

/** After these the digits are of no use any more. */
export const spoilsCode = (failure: unknown): boolean =>
  codeOf(failure) === "UNAUTHORIZED" || codeOf(failure) === "OTP_LIMIT";

export function codeOf(failure: unknown) {
  if (failure instanceof ApiError) return failure.code;
  return failure instanceof NetworkError ? "NETWORK" : "CLIENT_ERROR";
}

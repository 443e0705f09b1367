import { ApiError, NetworkError } from "#/base/errors";
import { support } from "#/i18n/ru/support";

const texts = support.create;

/** Why no ticket was opened. */
export function createFailureText(failure: unknown): string {
  if (failure instanceof NetworkError) return texts.offline_error;
  if (!(failure instanceof ApiError)) return texts.submit_error;
  switch (failure.code) {
    case "SUPPORT_TICKETS_OPEN_LIMIT":
      return texts.limit_error;
    case "SUPPORT_TICKETS_CREATE_RATE_LIMIT":
      return texts.rate_limit_error;
    default:
      return failure.message || texts.submit_error;
  }
}

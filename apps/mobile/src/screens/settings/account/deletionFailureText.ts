import { ApiError, NetworkError } from "#/base/errors";
import { set } from "#/i18n/ru/set";

const texts = set.account_delete;

export function deletionFailureText(error: unknown): string {
  if (error instanceof NetworkError) return texts.error_unanswered;
  if (!(error instanceof ApiError)) return texts.error_generic;
  if (error.code === "ACCOUNT_HAS_ACTIVE_OPS") return texts.blocked_active_ops;
  if (error.code === "PHONE_MISMATCH") return texts.phone_mismatch;
  return error.status === 429 ? texts.error_rate_limited : texts.error_generic;
}

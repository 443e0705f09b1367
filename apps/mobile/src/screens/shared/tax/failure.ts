import { ApiError, errCode } from "#/base/errors";
import { self_employed } from "#/i18n/ru/mode/performer/self_employed";

/** Why a check has failed, as far as the user can do something about it. */
export type TaxFailure =
  | "inn_not_resolved"
  | "identity_not_verified"
  | "name_mismatch"
  | "rate_limited"
  | "fns_unavailable"
  | "invalid_inn"
  | "generic";

export function classifyError(error: unknown): TaxFailure {
  if (!(error instanceof ApiError)) return "generic";
  const { status, code } = error;
  if (status === 403 || code === "IDENTITY_NOT_VERIFIED") return "identity_not_verified";
  if (status === 422 && code === "PASSPORT_NAME_MISMATCH") return "name_mismatch";
  if (status === 429) return "rate_limited";
  if (status === 503 || code === "FNS_UNAVAILABLE") return "fns_unavailable";
  return status === 400 || status === 422 ? "invalid_inn" : "generic";
}

/** `invalid` is the text for wrong data: a number or a passport. */
export const failureText = (failure: TaxFailure, invalid: string): string =>
  ({
    inn_not_resolved:
      "Не удалось найти свой ИНН. Проверьте паспортные данные и повторите поиск позже.",
    identity_not_verified: self_employed.error_identity_not_verified,
    name_mismatch: self_employed.error_name_mismatch,
    rate_limited: self_employed.error_rate_limited,
    fns_unavailable: self_employed.error_fns_unavailable,
    invalid_inn: invalid,
    generic: self_employed.error_generic,
  })[failure];

/** Whether the failure's text tells the user to contact support. */
export const sendsToSupport = (failure: TaxFailure): boolean =>
  failure === "name_mismatch" || failure === "generic";

/** For logs. The status tells whether the marketplace or the tax service has refused. */
export const refusalCode = (error: unknown): string =>
  error instanceof ApiError ? `${error.status}/${error.code.slice(0, 32)}` : errCode(error);

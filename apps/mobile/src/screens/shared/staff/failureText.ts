import { ApiError, NetworkError } from "#/base/errors";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";

/** Shows the server's own text for a refusal: it tells staff what is wrong with their code. */
export function failureText(failure: unknown, otherwise: string): string {
  if (failure instanceof NetworkError) return apiErrorMessage(failure);
  return (failure instanceof ApiError && failure.message) || otherwise;
}

import { ApiError } from "#/base/errors";
import { apiErrorMessage } from "./apiErrorMessage";

/** The server's own message, for refusals that it explains better than our text for the code. */
export const serverMessage = (error: unknown): string =>
  (error instanceof ApiError && error.message.trim()) || apiErrorMessage(error);

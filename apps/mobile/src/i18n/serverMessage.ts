import { ApiError } from "#/base/errors";
import { apiErrorMessage } from "./apiErrorMessage";

/** Where the server's own words explain a refusal better than our text for its code. */
export const serverMessage = (error: unknown): string =>
  (error instanceof ApiError && error.message.trim()) || apiErrorMessage(error);

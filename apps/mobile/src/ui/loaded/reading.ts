import { ApiError } from "#/base/errors";

/** What a screen needs to know of a query, or of several that belong together. */
export type Reading<Data = unknown> = {
  data: Data | undefined;
  error: unknown;
  isFetching: boolean;
  refetch: () => Promise<unknown>;
  /** Only the next page of a list is missing: what stands above it is up to date. */
  isFetchNextPageError?: boolean;
};

/** Answers about the thing itself: it is gone, somebody else's, or not to be had any more. */
const takingAway = [403, 404, 409, 410, 422];

export const isRefused = ({ error, isFetchNextPageError }: Omit<Reading, "data" | "refetch">) =>
  !isFetchNextPageError && error instanceof ApiError && takingAway.includes(error.status);

/**
 * What stays on the screen. Silence, a server in trouble or one that is too busy say nothing about
 * what was loaded before; only a refusal takes it away.
 */
export const heldData = <Data>(reading: Reading<Data>): Data | undefined =>
  isRefused(reading) ? undefined : reading.data;

/** What is held may be out of date, because reading it again has failed. */
export const isOutdated = (reading: Reading): boolean =>
  Boolean(reading.error) && !reading.isFetchNextPageError && heldData(reading) !== undefined;

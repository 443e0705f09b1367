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

/** Status codes that say that the data is gone, is somebody else's or can't be had any more. */
const takingAway = [403, 404, 409, 410, 422];

export const isRefused = ({ error, isFetchNextPageError }: Omit<Reading, "data" | "refetch">) =>
  !isFetchNextPageError && error instanceof ApiError && takingAway.includes(error.status);

/**
 * The data that stays on the screen. Only a refusal removes it: no answer, a failing server or a
 * busy one say nothing about what was loaded before.
 */
export const heldData = <Data>(reading: Reading<Data>): Data | undefined =>
  isRefused(reading) ? undefined : reading.data;

/** The data on the screen may be outdated, because reading it again has failed. */
export const isOutdated = (reading: Reading): boolean =>
  Boolean(reading.error) && !reading.isFetchNextPageError && heldData(reading) !== undefined;

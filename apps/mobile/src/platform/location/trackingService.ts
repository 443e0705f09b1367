/*
 * Shares nothing: `start` ignores its arguments and returns an empty function.
 */
import type { TrackingService } from "./trackingService.types";

export const trackingService: TrackingService = {
  start: () => () => {},
};

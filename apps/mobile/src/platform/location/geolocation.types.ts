export type PositionRequest = {
  enableHighAccuracy: boolean;
  /** In milliseconds. */
  timeout: number;
  /** How old a known position may be, in milliseconds; 0 always takes a new one. */
  maximumAge: number;
};

export type DeviceFix = {
  latitude: number;
  longitude: number;
  /** In metres per second; −1 or null where the device cannot tell. */
  speed: number | null;
  /** In metres. */
  accuracy: number | null;
};

export type PositionWatch = {
  /** In metres: shorter movements aren't reported, except by the tracking service. */
  distance: number;
  /** Milliseconds between two positions; iOS and browsers report them sooner. */
  interval: number;
};

/** `timestamp` is when the position was taken, in milliseconds since the epoch. */
export type WatchedFix = DeviceFix & { timestamp: number };

export type Geolocation = {
  /** Never asks for the permission. Fails without it, without a signal and after the time-out. */
  getPosition(request: PositionRequest): Promise<DeviceFix>;
  /**
   * Reports exact positions until the returned function is called. Never asks for the permission
   * and never fails: it starts to report once the user allows it.
   */
  watch(settings: PositionWatch, listener: (fix: WatchedFix) => void): () => void;
};

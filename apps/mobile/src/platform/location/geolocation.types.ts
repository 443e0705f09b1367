export type PositionRequest = {
  enableHighAccuracy: boolean;
  /** In milliseconds. */
  timeout: number;
  /** The oldest known position that still answers, in milliseconds; 0 takes a new one. */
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
  /** In metres: a shorter way isn't told, unless the tracking service tells it. */
  distance: number;
  /** In milliseconds between two positions; iOS and browsers tell them sooner. */
  interval: number;
};

/** A fix of a watch also tells when it was taken, in milliseconds since the epoch. */
export type WatchedFix = DeviceFix & { timestamp: number };

export type Geolocation = {
  /** Never asks for the permission. Fails without it, without a signal and after the time-out. */
  getPosition(request: PositionRequest): Promise<DeviceFix>;
  /**
   * Tells exact positions until the given function ends it. Never asks for the permission, fails in
   * silence, and begins to tell when the permission comes later.
   */
  watch(settings: PositionWatch, listener: (fix: WatchedFix) => void): () => void;
};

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

export type Geolocation = {
  /** Never asks for the permission. Fails without it, without a signal and after the time-out. */
  getPosition(request: PositionRequest): Promise<DeviceFix>;
};

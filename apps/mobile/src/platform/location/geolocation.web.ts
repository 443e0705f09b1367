import type { DeviceFix, Geolocation } from "./geolocation.types";

export const geolocation: Geolocation = {
  getPosition: (request) =>
    new Promise((resolve, reject) => {
      navigator.geolocation.getCurrentPosition(
        ({ coords }) => resolve(coords),
        ({ message }) => reject(new Error(message)),
        request,
      );
    }),

  // The browser has no such filter: a page tells every position that it gets.
  watch(_settings, listener) {
    const id = navigator.geolocation.watchPosition(
      ({ coords, timestamp }) => listener({ ...toFix(coords), timestamp }),
      () => {},
      { enableHighAccuracy: true },
    );
    return () => navigator.geolocation.clearWatch(id);
  },
};

/** The browser's own object hands its values to nobody who copies it. */
const toFix = ({ latitude, longitude, speed, accuracy }: GeolocationCoordinates): DeviceFix => ({
  latitude,
  longitude,
  speed,
  accuracy,
});

import type { DeviceFix, Geolocation } from "./geolocation.types";

/** The latest position of each running watch. */
const watched = new Map<number, DeviceFix>();

export const geolocation: Geolocation = {
  async getPosition(request) {
    // While a watch runs, a browser answers this only at the next movement: a person who stands
    // still would wait in vain.
    const [latest] = watched.values();
    if (latest) return latest;
    return new Promise((resolve, reject) => {
      navigator.geolocation.getCurrentPosition(
        ({ coords }) => resolve(coords),
        ({ message }) => reject(new Error(message)),
        request,
      );
    });
  },

  // A browser can't filter by distance or time, so every position is reported.
  watch(_settings, listener) {
    const id = navigator.geolocation.watchPosition(
      ({ coords, timestamp }) => {
        watched.set(id, coords);
        listener({ ...toFix(coords), timestamp });
      },
      () => watched.delete(id),
      { enableHighAccuracy: true },
    );
    return () => {
      watched.delete(id);
      navigator.geolocation.clearWatch(id);
    };
  },
};

/** The browser's position object can't be copied by spreading: its values are getters. */
const toFix = ({ latitude, longitude, speed, accuracy }: GeolocationCoordinates): DeviceFix => ({
  latitude,
  longitude,
  speed,
  accuracy,
});

import type { DeviceFix, Geolocation } from "./geolocation.types";

/** The last positions that were told to those who watch. */
const watched = new Map<number, DeviceFix>();

export const geolocation: Geolocation = {
  async getPosition(request) {
    // A page that watches hears of every change, and is given no new position until the next one:
    // whoever stands still would wait in vain.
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

  // The browser has no such filter: a page tells every position that it gets.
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

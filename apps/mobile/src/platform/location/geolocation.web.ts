import type { Geolocation } from "./geolocation.types";

export const geolocation: Geolocation = {
  getPosition: (request) =>
    new Promise((resolve, reject) => {
      navigator.geolocation.getCurrentPosition(
        ({ coords }) => resolve(coords),
        ({ message }) => reject(new Error(message)),
        request,
      );
    }),
};

import type { MapSdk } from "./mapSdk.types";

export const mapSdk: MapSdk = {
  setLocale: async () => {},
  init: async () => {},
};

/*
 * Needs no key; both calls succeed at once without doing anything.
 */
import type { MapSdk } from "./mapSdk.types";

export const mapSdk: MapSdk = {
  needsKey: false,
  setLocale: async () => {},
  init: async () => {},
};

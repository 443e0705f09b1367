import type { MeResponse } from "@quorvel/contract/me";
import { TVER_CENTER } from "#/ui/map/yandexMap";

/** Shows the house with its street. */
const HOME_LOCATION_ZOOM = 16;

export const initialHomeCamera = (home: MeResponse["homeLocation"]) =>
  home
    ? { lat: home.latitude, lon: home.longitude, zoom: HOME_LOCATION_ZOOM }
    : { ...TVER_CENTER, zoom: HOME_LOCATION_ZOOM };

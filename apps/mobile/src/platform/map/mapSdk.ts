import { type TurboModule, TurboModuleRegistry } from "react-native";
import type { MapSdk } from "./mapSdk.types";

// Asked by its own name: the library's entry would load its map views at start-up.
const library = () => TurboModuleRegistry.getEnforcing<TurboModule & MapSdk>("RTNYamapModule");

export const mapSdk: MapSdk = {
  setLocale: async (locale) => library().setLocale(locale),
  init: async (key) => library().init(key),
};

import { type TurboModule, TurboModuleRegistry } from "react-native";
import type { MapSdk } from "./mapSdk.types";

// Asked by its own name: the library's entry would load its map views at start-up.
type Library = TurboModule & Omit<MapSdk, "needsKey">;
const library = () => TurboModuleRegistry.getEnforcing<Library>("RTNYamapModule");

export const mapSdk: MapSdk = {
  needsKey: true,
  setLocale: async (locale) => library().setLocale(locale),
  async init(key) {
    // On Android the library would end the application with an error that nothing catches.
    if (key === "") throw new Error("This build has no key for maps");
    await library().init(key);
  },
};

import { type TurboModule, TurboModuleRegistry } from "react-native";
import type { MapSdk } from "./mapSdk.types";

// Looked up by name: importing the library would load its map views at start-up.
type Library = TurboModule & Omit<MapSdk, "needsKey">;
const library = () => TurboModuleRegistry.getEnforcing<Library>("RTNYamapModule");

export const mapSdk: MapSdk = {
  needsKey: true,
  setLocale: async (locale) => library().setLocale(locale),
  async init(key) {
    // Without a key the Android library ends the application with an error that can't be caught.
    if (key === "") throw new Error("This build has no key for maps");
    await library().init(key);
  },
};

import { Linking } from "react-native";

/** Whether an application takes such an address. Phones only tell it of schemes that the build names. */
export const canOpenLink = (address: string): Promise<boolean> =>
  Linking.canOpenURL(address).catch(() => false);

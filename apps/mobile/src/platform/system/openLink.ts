import { Linking } from "react-native";

/** Opens an address in the application that handles it; fails when there is none. */
export const openInOtherApp = async (address: string): Promise<void> => {
  await Linking.openURL(address);
};

/** Opens a web address outside the application. */
export const openLink = (address: string): void => void openInOtherApp(address).catch(() => {});

/**
 * Whether an installed application handles the address. Phones tell it only of schemes that the
 * build names.
 */
export const canOpenLink = (address: string): Promise<boolean> =>
  Linking.canOpenURL(address).catch(() => false);

/** Always false: a phone has no tabs, so the application shows the page itself. */
export const openInTab = (_address: string): boolean => false;

import { Linking } from "react-native";

/** Opens an address in whatever application takes it; fails when none does. */
export const openInOtherApp = async (address: string): Promise<void> => {
  await Linking.openURL(address);
};

/** Opens a web address outside the application. */
export const openLink = (address: string): void => void openInOtherApp(address).catch(() => {});

/** Whether an application takes such an address. Phones only tell it of schemes that the build names. */
export const canOpenLink = (address: string): Promise<boolean> =>
  Linking.canOpenURL(address).catch(() => false);

/** A phone has no tabs: false, and the application shows the page itself. */
export const openInTab = (_address: string): boolean => false;

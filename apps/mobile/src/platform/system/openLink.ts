import { Linking } from "react-native";

/** Opens an address in whatever application takes it; fails when none does. */
export const openInOtherApp = async (address: string): Promise<void> => {
  await Linking.openURL(address);
};

/** Opens a web address outside the application. */
export const openLink = (address: string): void => void openInOtherApp(address).catch(() => {});

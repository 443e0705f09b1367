import { Linking } from "react-native";

/** Opens a web address outside the application. */
export const openLink = (address: string): void => void Linking.openURL(address).catch(() => {});

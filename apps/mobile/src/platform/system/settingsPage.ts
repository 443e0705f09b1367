import { Linking } from "react-native";

/** The application's own page in the system's settings. */
export const openSettingsPage = (): void => void Linking.openSettings().catch(() => {});

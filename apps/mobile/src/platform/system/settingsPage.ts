import { Linking } from "react-native";

/** The application's own page in the system's settings. Tells whether it opened. */
export const openSettingsPage = (): Promise<boolean> =>
  Linking.openSettings().then(
    () => true,
    () => false,
  );

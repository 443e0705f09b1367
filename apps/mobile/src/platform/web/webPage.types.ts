import type { StyleProp, ViewStyle } from "react-native";

/**
 * A page of somebody else's within a screen, with scripts, storage and cookies as in a browser. What
 * `mayLoad` refuses is neither loaded nor handed to another application, and a page opens no windows
 * of its own. A new `key` loads it anew.
 */
export type WebPageProps = {
  address: string;
  mayLoad: (address: string) => boolean;
  onLoaded: () => void;
  onFailed: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

import type { StyleProp, ViewStyle } from "react-native";

/**
 * An outside page within a screen, with scripts, storage and cookies as in a browser. An address
 * that `mayLoad` refuses is neither loaded nor handed to another application, and the page opens no
 * windows of its own. A new `key` loads it anew.
 */
export type WebPageProps = {
  address: string;
  mayLoad: (address: string) => boolean;
  onLoaded: () => void;
  onFailed: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

import type { StyleProp, ViewStyle } from "react-native";

/** The back camera's picture, in which QR codes are looked for while it is `active`. */
export type CodeScannerProps = {
  active: boolean;
  /** The texts of the codes in view; a text may be empty. */
  onCodes: (texts: string[]) => void;
  /** There is no camera, or it can't be used. */
  onFailed: () => void;
  style?: StyleProp<ViewStyle>;
};

/** The texts of all QR codes in a picture file; empty when there are none. May fail. */
export type DecodeQrPhoto = (uri: string) => Promise<string[]>;

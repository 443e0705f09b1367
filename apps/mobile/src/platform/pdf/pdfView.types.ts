import type { StyleProp, ViewStyle } from "react-native";

/** A PDF of this device. Pages fit the width and can be zoomed up to 5 times; links don't work. */
export type PdfViewProps = {
  /** "file://…" */
  uri: string;
  onLoaded: (pages: number) => void;
  /** Pages count from 1. */
  onPageChanged: (page: number, pages: number) => void;
  onFailed: (error: unknown) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

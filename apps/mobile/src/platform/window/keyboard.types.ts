import type { ReactNode, Ref } from "react";
import type { ScrollView, ScrollViewProps, StyleProp, ViewStyle } from "react-native";

export type KeyboardScrollViewProps = ScrollViewProps & {
  /** Space kept between the focused field and the keyboard. */
  bottomOffset: number;
  ref?: Ref<ScrollView>;
};

/** Style of a view while the keyboard stands `height` high, `progress` of the way from 0 to 1. */
export type KeyboardLayout = (height: number, progress: number) => ViewStyle;

export type KeyboardFollowerProps = {
  /** Runs on the UI thread for every frame of the keyboard's way: mark it as a worklet. */
  layout: KeyboardLayout;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

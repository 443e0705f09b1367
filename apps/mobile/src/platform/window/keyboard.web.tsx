import type { ReactNode } from "react";
import { ScrollView, View } from "react-native";
import type { KeyboardFollowerProps, KeyboardScrollViewProps } from "./keyboard.types";

// A browser keeps the focused field in sight by itself.

export const KeyboardProvider = ({ children }: { children: ReactNode }) => children;

export const KeyboardScrollView = ({ bottomOffset: _, ...rest }: KeyboardScrollViewProps) => (
  <ScrollView {...rest} />
);

export const KeyboardFollower = ({ layout, style, children }: KeyboardFollowerProps) => (
  <View style={[style, layout(0, 0)]}>{children}</View>
);

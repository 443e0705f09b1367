import { View, type ViewProps } from "react-native";

/** A browser needs no root around its gestures. */
export const GestureRoot = (props: ViewProps) => <View {...props} />;

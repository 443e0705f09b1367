import { View, type ViewProps } from "react-native";

/** A browser hands its gestures to whatever asks for them. */
export const GestureRoot = (props: ViewProps) => <View {...props} />;

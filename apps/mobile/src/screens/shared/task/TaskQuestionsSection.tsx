import type { StyleProp, ViewStyle } from "react-native";

type Props = {
  taskId: string;
  role: "customer" | "performer";
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

export const TaskQuestionsSection = (_: Props) => null;

import { type StyleProp, type TextStyle, useWindowDimensions } from "react-native";
import { Text } from "./Text";

type Props = {
  /** How many lines it may take. */
  lines?: number;
  style?: StyleProp<TextStyle>;
  children: string;
};

/** The title of a card in a list. In large type it may take two lines more. */
export function CardTitle({ lines = 1, style, children }: Props) {
  const { fontScale } = useWindowDimensions();
  return (
    <Text variant="cardTitle" numberOfLines={fontScale > 1.3 ? lines + 2 : lines} style={style}>
      {children}
    </Text>
  );
}

import { type StyleProp, type TextStyle, useWindowDimensions } from "react-native";
import { Text } from "./Text";

type Props = {
  /** How many lines it may take. */
  lines?: number;
  style?: StyleProp<TextStyle>;
  children: string;
};

/** What a card in a list is about. In large type a line would hold no more than its first letters. */
export function CardTitle({ lines = 1, style, children }: Props) {
  const { fontScale } = useWindowDimensions();
  return (
    <Text variant="cardTitle" numberOfLines={fontScale > 1.3 ? lines + 2 : lines} style={style}>
      {children}
    </Text>
  );
}

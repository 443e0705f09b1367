import { type StyleProp, type TextStyle, useWindowDimensions } from "react-native";
import { Text } from "./Text";

type Props = { style?: StyleProp<TextStyle>; children: string };

/** One line of a card in a list. In large type a line would hold no more than its first letters. */
export function CardTitle({ style, children }: Props) {
  const { fontScale } = useWindowDimensions();
  return (
    <Text variant="cardTitle" numberOfLines={fontScale > 1.3 ? 3 : 1} style={style}>
      {children}
    </Text>
  );
}

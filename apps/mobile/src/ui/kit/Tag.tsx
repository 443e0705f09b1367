import { StyleSheet, View } from "react-native";
import { radius, space } from "../metrics";
import { type ColorToken, useTheme } from "../theme";
import { Text } from "./Text";

type Props = {
  text: string;
  color: ColorToken;
  ground: ColorToken;
  lines?: number;
  testID?: string;
};

/** A word or two about a card, on a tinted ground. */
export function Tag({ text, color, ground, lines, testID }: Props) {
  const { colors } = useTheme();
  return (
    <View testID={testID} style={[styles.tag, { backgroundColor: colors[ground] }]}>
      <Text variant="badge" color={color} numberOfLines={lines}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  tag: {
    alignSelf: "flex-start",
    maxWidth: "100%",
    paddingVertical: 4,
    paddingHorizontal: space.item,
    borderRadius: radius.badge,
  },
});

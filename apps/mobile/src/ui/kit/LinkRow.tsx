/*
 * Makes a whole card pressable: the Touchable around it takes the press, and the card holds the
 * title, an optional hint and an arrow.
 */
import { StyleSheet, View } from "react-native";
import { radius, space } from "../metrics";
import { useTheme } from "../theme";
import { Card } from "./Card";
import { Icon } from "./Icon";
import { Text } from "./Text";
import { Touchable } from "./Touchable";

type Props = {
  title: string;
  /**
   * Left out, it takes no space. An empty string would still add a line and the gap above it.
   */
  hint?: string;
  onPress: () => void;
  testID?: string;
};

/** A card that leads to another screen. */
export function LinkRow({ title, hint, onPress, testID }: Props) {
  const { colors } = useTheme();
  return (
    <Touchable onPress={onPress} testID={testID} style={styles.touchable}>
      <Card style={styles.row}>
        <View style={styles.text}>
          <Text>{title}</Text>
          {hint !== undefined && (
            <Text variant="label" color="textSecondary">
              {hint}
            </Text>
          )}
        </View>
        <Icon name="chevron-right" color={colors.textTertiary} />
      </Card>
    </Touchable>
  );
}

/**
 * The text takes the free width, which keeps the arrow at the end and makes a long title wrap.
 */
const styles = StyleSheet.create({
  touchable: { borderRadius: radius.card },
  row: { flexDirection: "row", alignItems: "center", gap: space.row, paddingVertical: space.row },
  text: { flex: 1, gap: 2 },
});

import { Pressable, StyleSheet, View } from "react-native";
import { useTheme } from "../../app/theme";
import { radius } from "../metrics";
import { Card } from "./Card";
import { Icon } from "./Icon";
import { Text } from "./Text";

type Props = {
  title: string;
  hint?: string;
  onPress: () => void;
  testID?: string;
};

/** A card that leads to another screen. */
export function LinkRow({ title, hint, onPress, testID }: Props) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      onPress={onPress}
      testID={testID}
      style={({ pressed }) => [styles.pressable, pressed && styles.pressed]}
    >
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
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pressable: { borderRadius: radius.card },
  pressed: { opacity: 0.7 },
  row: { flexDirection: "row", alignItems: "center", gap: 12, paddingVertical: 12 },
  text: { flex: 1, gap: 2 },
});

/*
 * Draws a grid of the icons listed in `iconNames`, each above its own name, so a new name in that
 * list appears here without a change. The name also serves as the key and is cut to one line to
 * keep the rows even.
 */
import { StyleSheet, View } from "react-native";
import { Icon, iconNames } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { useTheme } from "#/ui/theme";
import { Samples } from "./Sample";

export function Icons() {
  const { colors } = useTheme();
  return (
    <Samples>
      <View style={styles.grid}>
        {iconNames.map((name) => (
          <View key={name} style={styles.cell}>
            <Icon name={name} color={colors.textPrimary} />
            <Text variant="small" color="textSecondary" numberOfLines={1}>
              {name}
            </Text>
          </View>
        ))}
      </View>
    </Samples>
  );
}

/**
 * Four cells of 25% fill a row exactly. The gap is therefore set between rows only: any gap
 * between columns would push the fourth cell to the next line.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: "row", flexWrap: "wrap", rowGap: 14 },
  cell: { width: "25%", alignItems: "center", gap: 2 },
});

import { ActivityIndicator, type ActivityIndicatorProps, StyleSheet, View } from "react-native";
import { useTheme } from "../../app/theme";
import { ruStrings } from "../../i18n/ruStrings";

type Props = {
  size?: ActivityIndicatorProps["size"];
  /** Fills the screen on its ground colour. */
  fullScreen?: boolean;
};

export function LoadingIndicator({ size = "small", fullScreen = false }: Props) {
  const { colors } = useTheme();
  return (
    <View style={[styles.space, fullScreen && [styles.whole, { backgroundColor: colors.surface }]]}>
      <ActivityIndicator
        size={size}
        color={colors.brandPrimary}
        aria-label={ruStrings.common.loading}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  space: { padding: 16, alignItems: "center", justifyContent: "center" },
  whole: { flex: 1 },
});

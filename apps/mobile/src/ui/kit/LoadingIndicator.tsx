/*
 * Centres a labelled spinner in some padding, or in all the space its parent gives.
 */
import { ActivityIndicator, type ActivityIndicatorProps, StyleSheet, View } from "react-native";
import { common } from "#/i18n/ru/common";
import { useTheme } from "../theme";

type Props = {
  size?: ActivityIndicatorProps["size"];
  /** Fills the screen, with the screen's background colour. */
  fullScreen?: boolean;
};

/**
 * `fullScreen` works through `flex: 1`, so it fills only what the parent leaves free and needs a
 * parent that has height to give.
 */
export function LoadingIndicator({ size = "small", fullScreen = false }: Props) {
  const { colors } = useTheme();
  return (
    <View style={[styles.space, fullScreen && [styles.whole, { backgroundColor: colors.surface }]]}>
      <ActivityIndicator size={size} color={colors.brandPrimary} aria-label={common.loading} />
    </View>
  );
}

const styles = StyleSheet.create({
  space: { padding: 16, alignItems: "center", justifyContent: "center" },
  whole: { flex: 1 },
});

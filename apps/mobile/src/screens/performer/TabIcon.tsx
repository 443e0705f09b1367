/*
 * Draws one tab's icon on a pill that is filled while the tab is focused, with an optional dot at
 * the icon's corner. It keeps no state: PerformerTabs passes everything in, and the two marks only
 * for the profile.
 */
import { StyleSheet, View } from "react-native";
import { Icon, type IconName } from "#/ui/kit/Icon";
import { radius } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = {
  name: IconName;
  color: string;
  focused: boolean;
  /** The tab has something new. */
  showDot?: boolean;
  /**
   * Wins over `color`, so the icon stays red whether the tab is focused or not.
   */
  restricted?: boolean;
};

export function TabIcon({ name, color, focused, showDot = false, restricted = false }: Props) {
  const { colors } = useTheme();
  return (
    <View style={[styles.pill, focused && { backgroundColor: colors.brandLight }]}>
      <View>
        <Icon name={name} color={restricted ? colors.danger : color} />
        {showDot && (
          <View
            testID="tab-dot"
            style={[styles.dot, { backgroundColor: colors.danger, borderColor: colors.surface }]}
          />
        )}
      </View>
    </View>
  );
}

/**
 * The pill's height matches `iconSpace` in PerformerTabs, so change the two together.
 */
const styles = StyleSheet.create({
  pill: {
    height: 28,
    paddingHorizontal: 14,
    borderRadius: radius.full,
    justifyContent: "center",
  },
  dot: {
    position: "absolute",
    top: -3,
    right: -4,
    width: 10,
    height: 10,
    borderWidth: 1.5,
    borderRadius: radius.full,
  },
});

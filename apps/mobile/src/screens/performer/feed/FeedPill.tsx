/*
 * Draws a floating button with the number of new tasks, worded by the Russian plural: "1 новая
 * задача", "3 новые задачи", "5 новых задач". It keeps no count and doesn't hide at zero; the
 * parent decides when it is there.
 */
import { StyleSheet } from "react-native";
import { pluralRu } from "#/i18n/plural";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

/** Over the list: how many tasks have appeared since it was read. A tap shows them. */
export function FeedPill({ count, onPress }: { count: number; onPress: () => void }) {
  const { colors } = useTheme();
  // Used twice: as the visible text, and in the label, which adds what a tap does for those who
  // hear the screen.
  const text = `${count} ${pluralRu(count, "новая задача", "новые задачи", "новых задач")}`;
  return (
    <Touchable
      aria-label={`${text}, обновить`}
      onPress={onPress}
      testID="perf-feed-pill"
      style={[styles.pill, { backgroundColor: colors.brandGround }]}
    >
      <Icon name="arrow-up" size={18} color={colors.white} />
      <Text variant="secondaryStrong" color="white">
        {text}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  pill: {
    position: "absolute",
    top: space.item,
    alignSelf: "center",
    flexDirection: "row",
    alignItems: "center",
    gap: space.line,
    minHeight: size.touch,
    paddingHorizontal: space.block,
    borderRadius: radius.full,
  },
});

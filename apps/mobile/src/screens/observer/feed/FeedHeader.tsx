/*
 * Draws the feed's title, the links to statistics and settings, and the choice between list and
 * map. It keeps no state: `view` comes from the parent, and a choice goes back through `onView`.
 * Settings are opened from here, but statistics are left to the parent, which knows the chosen
 * zone.
 */
import { useNavigation } from "@react-navigation/native";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { observer } from "#/i18n/ru/mode/observer";
import { set } from "#/i18n/ru/set";
import { IconButton } from "#/ui/kit/IconButton";
import { Segments } from "#/ui/kit/Segments";
import { Text } from "#/ui/kit/Text";
import { size, space } from "#/ui/metrics";

const { feed } = observer;

/**
 * `ObserverFeedScreen` compares this only with "map", so a further value would be drawn as the
 * list there.
 */
export type FeedView = "list" | "map";

const views: readonly { key: FeedView; label: string }[] = [
  { key: "list", label: feed.toggle_list },
  { key: "map", label: feed.toggle_map },
];

type Props = { view: FeedView; onView: (view: FeedView) => void; onStats: () => void };

export function FeedHeader({ view, onView, onStats }: Props) {
  const navigation = useNavigation();
  // A window 320 points wide gets the "heading" variant, one of exactly 360 gets "title".
  const { width } = useWindowDimensions();
  return (
    <View style={styles.row}>
      <Text
        role="heading"
        variant={width < 360 ? "heading" : "title"}
        numberOfLines={1}
        maxFontSizeMultiplier={1.4}
        style={styles.title}
        testID="obs-feed-title"
      >
        {feed.title}
      </Text>
      <IconButton
        icon="chart-column-increasing"
        label={feed.stats_link}
        onPress={onStats}
        testID="obs-feed-stats-link"
      />
      <IconButton
        icon="settings"
        label={set.home.title}
        onPress={() => navigation.navigate("Settings")}
        testID="obs-feed-settings-link"
      />
      <View style={styles.views}>
        <Segments
          label="Вид"
          options={views}
          value={view}
          onChange={onView}
          testPrefix="obs-feed-toggle"
        />
      </View>
    </View>
  );
}

/**
 * The title grows but doesn't shrink. It pushes the buttons to the far edge, and when a line is
 * too short the last items wrap.
 */
const styles = StyleSheet.create({
  // In large type the choice between map and list moves to a line of its own.
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    minHeight: size.header,
    paddingLeft: space.screen,
    paddingRight: space.row,
  },
  title: { flexGrow: 1, flexShrink: 0 },
  views: { flexShrink: 0 },
});

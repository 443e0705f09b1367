/*
 * Draws the task's place and the performer's last known position on a map, with the distance left
 * and a note on the position. A live position and the server's answer are merged into one fix,
 * which feeds the map, the distance and the note, so the three can't disagree. Without a fix the
 * map stays, the distance goes and the note tells why.
 */
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { StyleSheet, View } from "react-native";
import { usePerformerLocation } from "#/api/tasks";
import { formatDistance } from "#/i18n/distance";
import { accepted as texts } from "#/i18n/ru/mode/performer/accepted";
import { useLivePosition } from "#/screens/shared/task/useLivePosition";
import { haversineMeters } from "#/ui/geo/distance";
import { Text } from "#/ui/kit/Text";
import { TaskMiniMap } from "#/ui/map/TaskMiniMap";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { useNow } from "#/ui/useNow";
import { lastFix, positionNote } from "./performerFix";

/** Where the performer is on the way to the task. A new position redraws only this. */
export function PerformerMap({ task }: { task: TaskCustomerView }) {
  const { id, location, category, subcategoryId, meetingPoint = null } = task;
  const asked = usePerformerLocation(id).data;
  const fix = lastFix(useLivePosition(id), asked);
  // The clock is needed because a fix grows old without any new data: the note may have to appear
  // although the position is the same. A fresh fix gives null.
  const note = positionNote(fix, asked, useNow(30_000));
  // The distance runs over the globe's surface in a straight line from the fix to the task's
  // location, so the road may be longer. It ignores the meeting point, which goes only to the map.
  return (
    <View>
      <TaskMiniMap
        wholeWidth
        height={240}
        taskLat={location.lat}
        taskLng={location.lng}
        category={category}
        subcategoryCode={subcategoryId}
        meetingPoint={meetingPoint}
        showUserPosition={false}
        livePoint={fix}
      />
      {fix && <WayLeft metres={haversineMeters(fix, location)} />}
      {note !== null && (
        <Text variant="label" color="textSecondary" style={styles.note}>
          {note}
        </Text>
      )}
    </View>
  );
}

/** How far the performer still has to go. It lies over the map. */
function WayLeft({ metres }: { metres: number }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.way, { backgroundColor: colors.card, borderColor: colors.border }]}>
      <Text variant="label" maxFontSizeMultiplier={1.4}>
        {texts.eta_label}
      </Text>
      <Text variant="cardTitle" maxFontSizeMultiplier={1.4}>
        {formatDistance(metres)}
      </Text>
    </View>
  );
}

/**
 * The distance is laid over the map's top right corner, outside the layout, and lets touches
 * through so that the map under it can still be moved.
 */
const styles = StyleSheet.create({
  way: {
    position: "absolute",
    top: space.row,
    right: space.row,
    flexDirection: "row",
    alignItems: "center",
    gap: space.line,
    paddingHorizontal: space.row,
    paddingVertical: space.line,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.control,
    pointerEvents: "none",
  },
  note: { paddingTop: space.item, paddingHorizontal: space.screen },
});

/*
 * Draws the button that marks the arrival at a stop and, under it, the one that adds a photo. Both
 * only report presses; the parent does the work and sends its progress back as `arriving` and
 * `cameraOpen`. The two flags act apart: an open camera turns off the photo button alone.
 */
import { StyleSheet, View } from "react-native";
import { task_route } from "#/i18n/ru/task_route";
import { Button } from "#/ui/kit/Button";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { LocatingHint } from "../LocatingHint";

type Props = {
  /**
   * Goes only into the test IDs, such as `task-route-arrive-3` for stop 3.
   */
  seq: number;
  /**
   * Changes only the look of the arrival button, so a stop out of turn can be marked too.
   */
  isNext: boolean;
  onArrive: () => void;
  arriving: boolean;
  onAddPhoto: () => void;
  cameraOpen: boolean;
};

/** Lets the performer mark the arrival at a point, with photos as proof if they like. */
export function ArrivalControls({
  seq,
  isNext,
  onArrive,
  arriving,
  onAddPhoto,
  cameraOpen,
}: Props) {
  const { colors } = useTheme();
  return (
    <View style={styles.column}>
      <Button
        label={task_route.arrive}
        variant={isNext ? "primary" : "secondary"}
        loading={arriving}
        onPress={onArrive}
        testID={`task-route-arrive-${seq}`}
      />
      {arriving && <LocatingHint />}
      <Touchable
        disabled={cameraOpen}
        aria-disabled={cameraOpen}
        onPress={onAddPhoto}
        testID={`task-route-photo-${seq}`}
        style={[styles.photo, cameraOpen && styles.off]}
      >
        <Icon name="camera" color={colors.brandPrimary} />
        <Text variant="secondaryStrong" color="brandPrimary">
          {task_route.photo_add}
        </Text>
      </Touchable>
      <Text variant="small" color="textSecondary">
        {task_route.photo_hint}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.line, marginTop: space.row },
  photo: { flexDirection: "row", alignItems: "center", gap: space.item, minHeight: size.control },
  off: { opacity: 0.5 },
});

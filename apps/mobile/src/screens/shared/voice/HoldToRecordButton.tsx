import { useRef } from "react";
import { type GestureResponderEvent, StyleSheet, View } from "react-native";
import { holdKey } from "#/platform/window/holdKey";
import { Icon } from "#/ui/kit/Icon";
import { radius, size } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import type { HeldRecording } from "./useHoldToRecord";

/** How far a finger slides to drop the note, in points. */
const dropDistance = 80;

type Props = {
  recording: HeldRecording;
  disabled: boolean;
  /** What a screen reader says while it records. */
  label: string;
  testID: string;
};

export function HoldToRecordButton({ recording, disabled, label, testID }: Props) {
  const { colors } = useTheme();
  const { isRecording, willDrop, hold, release, drop, slide } = recording;
  const start = useRef({ x: 0, y: 0 });

  const isAway = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) =>
    Math.hypot(pageX - start.current.x, pageY - start.current.y) > dropDistance;
  const onMove = (event: GestureResponderEvent) => {
    if (isAway(event) !== willDrop) slide(!willDrop);
  };
  const onDown = () => void (disabled || hold());
  const onUp = () => void release();
  /** A screen reader presses once to begin and once to send. */
  const onPressed = () => (isRecording ? onUp() : onDown());
  const ground = disabled ? colors.border : isRecording ? colors.danger : colors.brandPrimary;
  return (
    <View
      accessible
      role="button"
      aria-label={isRecording ? label : "Записать голосовое сообщение"}
      aria-disabled={disabled}
      onStartShouldSetResponder={() => !disabled}
      // A list or a gesture of the system may not take the finger over; it only ends the recording.
      onResponderTerminationRequest={() => false}
      onResponderGrant={({ nativeEvent: { pageX, pageY } }) => {
        start.current = { x: pageX, y: pageY };
        onDown();
      }}
      onResponderMove={onMove}
      // A quick finger is gone before its last move has been drawn: only where it was lifted counts.
      onResponderRelease={(event) => (isAway(event) ? drop() : onUp())}
      onResponderTerminate={drop}
      // Android tells of the press by the action, iOS by the tap.
      accessibilityActions={[{ name: "activate" }]}
      onAccessibilityAction={onPressed}
      onAccessibilityTap={onPressed}
      {...holdKey({ onDown, onUp })}
      testID={testID}
      style={[styles.button, { backgroundColor: ground }, isRecording && styles.held]}
    >
      <Icon name="mic" color={colors.white} />
    </View>
  );
}

const styles = StyleSheet.create({
  button: {
    width: size.touch,
    height: size.touch,
    borderRadius: radius.full,
    alignItems: "center",
    justifyContent: "center",
    userSelect: "none",
  },
  held: { transform: [{ scale: 1.15 }] },
});

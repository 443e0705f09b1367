import { useRef } from "react";
import { type GestureResponderEvent, StyleSheet, View } from "react-native";
import { holdKey } from "#/platform/window/holdKey";
import { Icon } from "#/ui/kit/Icon";
import { radius, size } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import type { HeldRecording } from "./useHoldToRecord";

/** How far the finger has to slide to discard the note, in points. */
const dropDistance = 80;

type Props = {
  recording: HeldRecording;
  disabled: boolean;
  /** Read out by screen readers during a recording. */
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
  /** With a screen reader, the first press begins the recording and the second one sends it. */
  const onPressed = () => (isRecording ? onUp() : onDown());
  const ground = disabled ? colors.border : isRecording ? colors.danger : colors.brandPrimary;
  return (
    <View
      accessible
      role="button"
      aria-label={isRecording ? label : "Записать голосовое сообщение"}
      aria-disabled={disabled}
      onStartShouldSetResponder={() => !disabled}
      // Keeps the touch: a list around must not take it over.
      onResponderTerminationRequest={() => false}
      onResponderGrant={({ nativeEvent: { pageX, pageY } }) => {
        start.current = { x: pageX, y: pageY };
        onDown();
      }}
      onResponderMove={onMove}
      // Goes by where the finger was lifted: after a quick slide `willDrop` may not be up to date.
      onResponderRelease={(event) => (isAway(event) ? drop() : onUp())}
      onResponderTerminate={drop}
      // Screen readers press by the action on Android, and by the tap on iOS.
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

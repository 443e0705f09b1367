import { useEffect, useState, useSyncExternalStore } from "react";
import { Animated, StyleSheet, View } from "react-native";
import { formatDuration } from "#/i18n/clock";
import { common } from "#/i18n/ru/common";
import { isMotionReduced } from "#/platform/window/motion";
import { Text } from "#/ui/kit/Text";
import { radius, size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import type { HeldRecording } from "./useHoldToRecord";
import { voiceRecorder } from "./voiceRecorder";

/** Takes the place of the composer's field while a voice note is recorded. */
export function RecordingRow({ recording, hint }: { recording: HeldRecording; hint: string }) {
  const { colors } = useTheme();
  const durationMs = useSyncExternalStore(voiceRecorder.subscribe, voiceRecorder.getDurationMs);
  const opacity = usePulse();
  const { willDrop } = recording;
  return (
    <View style={styles.row}>
      <Animated.View style={[styles.dot, { backgroundColor: colors.danger, opacity }]} />
      <Text style={styles.time}>{formatDuration(durationMs)}</Text>
      <Text
        variant="label"
        color={willDrop ? "danger" : "textSecondary"}
        numberOfLines={2}
        maxFontSizeMultiplier={1.3}
        aria-live="polite"
        style={styles.hint}
      >
        {willDrop ? common.cancel : hint}
      </Text>
    </View>
  );
}

function usePulse(): Animated.Value {
  const [opacity] = useState(() => new Animated.Value(1));
  useEffect(() => {
    if (isMotionReduced()) return;
    const to = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: 500, useNativeDriver: false });
    const pulse = Animated.loop(Animated.sequence([to(0.25), to(1)]));
    pulse.start();
    return () => pulse.stop();
  }, [opacity]);
  return opacity;
}

const styles = StyleSheet.create({
  row: {
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: space.item,
    minHeight: size.touch,
    paddingHorizontal: space.item,
  },
  dot: { width: 10, height: 10, borderRadius: radius.full },
  time: { fontVariant: ["tabular-nums"] },
  hint: { flex: 1 },
});

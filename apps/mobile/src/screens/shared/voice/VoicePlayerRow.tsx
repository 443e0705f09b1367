import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { formatDuration } from "#/i18n/clock";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { useVoicePlayerMessage, voicePlayerStore } from "./voicePlayer";

type Props = {
  messageId: string;
  url: string;
  /** The length that the message tells, until the player knows the exact one. */
  durationMs: number;
  isOwn: boolean;
  /** The test id of the play button. */
  testID: string;
};

/** Plays a message's voice note, within its bubble. */
export const VoicePlayerRow = memo(function VoicePlayerRow(props: Props) {
  const { messageId, url, durationMs, isOwn, testID } = props;
  const { colors } = useTheme();
  const accent = isOwn ? colors.brandPrimary : colors.brandAccent;
  const track = isOwn ? colors.brandAccent : colors.textSecondary;
  const { state, positionMs, durationMs: played } = useVoicePlayerMessage(messageId);
  const total = played || durationMs;
  const share = total > 0 ? Math.min(1, positionMs / total) : 0;
  const shownMs = state === "playing" || state === "paused" ? positionMs : total;
  const isPlaying = state === "playing";
  return (
    <View style={styles.row}>
      <Touchable
        aria-label={isPlaying ? "Пауза" : "Воспроизвести"}
        onPress={() => void voicePlayerStore.toggle(messageId, url, durationMs)}
        hitSlop={4}
        testID={testID}
        style={[styles.button, { backgroundColor: accent }]}
      >
        {state === "loading" ? (
          <Text color="white">…</Text>
        ) : (
          <Icon name={isPlaying ? "pause" : "play"} size={16} color={colors.white} />
        )}
      </Touchable>
      <View style={styles.track}>
        <View style={[styles.line, styles.pale, { backgroundColor: track }]} />
        <View
          style={[styles.line, { backgroundColor: accent, width: `${Math.round(share * 100)}%` }]}
        />
      </View>
      <Text variant="label" color={isOwn ? "brandText" : "textPrimary"} style={styles.time}>
        {formatDuration(shownMs)}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: space.item, minWidth: 200 },
  button: {
    width: 36,
    height: 36,
    borderRadius: radius.full,
    alignItems: "center",
    justifyContent: "center",
  },
  track: { flex: 1, height: 3 },
  line: { position: "absolute", height: 3, width: "100%", borderRadius: radius.full },
  pale: { opacity: 0.4 },
  time: { fontVariant: ["tabular-nums"] },
});

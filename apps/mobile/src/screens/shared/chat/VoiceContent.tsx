/*
 * Draws a voice message as a player, or, when its address is null, as a microphone icon with the
 * duration in words.
 */
import type { VoiceMessage } from "@quorvel/contract/chat";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { chat } from "#/i18n/ru/mode/customer/chat";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { VoicePlayerRow } from "../voice/VoicePlayerRow";

export function VoiceContent({ message, isOwn }: { message: VoiceMessage; isOwn: boolean }) {
  // The short name `sec` is also the key under which `fill` receives the duration.
  const { id, mediaUrl, mediaDurationSeconds: sec } = message;
  if (mediaUrl === null) {
    return (
      <View style={styles.missing}>
        <Icon name="mic" size={16} />
        <Text>{fill(chat.voice_label, { sec })}</Text>
      </View>
    );
  }
  // The message counts in seconds and the player in milliseconds, so 7 becomes 7000.
  return (
    <VoicePlayerRow
      messageId={id}
      url={mediaUrl}
      durationMs={sec * 1000}
      isOwn={isOwn}
      testID="chat-task-voice-toggle"
    />
  );
}

const styles = StyleSheet.create({
  missing: { flexDirection: "row", alignItems: "center", gap: space.item },
});

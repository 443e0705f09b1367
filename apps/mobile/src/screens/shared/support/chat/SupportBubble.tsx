/*
 * Draws a ticket's message by who sent it and what it holds. System events leave early as a
 * centred line without a bubble; the rest get a bubble with the time, and the sender's name above
 * it unless the user wrote the message. `Content` then chooses between photo, voice note and text.
 * A photo or voice note whose address is null falls back to an icon with words, so the message
 * still keeps its place in the conversation.
 */
import type { SupportMessage } from "@quorvel/contract/support-messages";
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { support } from "#/i18n/ru/support";
import { formatTime } from "#/i18n/schedule";
import { Icon, type IconName } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { Bubble, BubbleText } from "../../conversation/Bubble";
import { VoicePlayerRow } from "../../voice/VoicePlayerRow";
import { SupportPhoto } from "./SupportPhoto";
import { SupportSender } from "./SupportSender";
import { systemLabel } from "./systemLabel";

const texts = support.chat;

/**
 * `memo` compares these by identity, so `onPhotoPress` must stay the same function between
 * renders. An arrow function made anew each time would have every bubble drawn again.
 */
type Props = { message: SupportMessage; onPhotoPress: (url: string) => void };

/** One message of a ticket. It isn't drawn again when another message comes. */
export const SupportBubble = memo(function SupportBubble({ message, onPhotoPress }: Props) {
  const { senderType, kind, senderAdmin, createdAt, photoDownloadUrl } = message;
  if (senderType === "system" || kind === "system") {
    return (
      <Text variant="label" color="textSecondary" style={styles.event}>
        {systemLabel(message.systemAction, message.systemActionDetails)}
      </Text>
    );
  }
  const isOwn = senderType === "user";
  // A photo without an address is drawn as an icon and words, so the bubble has to be laid out for
  // text.
  const holds = kind === "photo" && photoDownloadUrl === null ? "text" : kind;
  return (
    <View style={styles.message}>
      {!isOwn && <SupportSender admin={senderAdmin} />}
      <Bubble isOwn={isOwn} hasTail holds={holds}>
        <Content message={message} isOwn={isOwn} onPhotoPress={onPhotoPress} />
        <Text variant="small" color={isOwn ? "brandText" : "textSecondary"} style={styles.time}>
          {formatTime(createdAt)}
        </Text>
      </Bubble>
    </View>
  );
});

function Content({ message, isOwn, onPhotoPress }: Props & { isOwn: boolean }) {
  const { kind, text, photoDownloadUrl } = message;
  if (kind === "photo") {
    // The check also narrows the address to a string. `SupportPhoto` gets it after the spread,
    // where it overrides the nullable field of the message.
    return photoDownloadUrl === null ? (
      <Missing icon="image" text={texts.photo_label} isOwn={isOwn} />
    ) : (
      <SupportPhoto {...message} photoDownloadUrl={photoDownloadUrl} onPress={onPhotoPress} />
    );
  }
  if (kind === "voice") return <SupportVoiceContent message={message} isOwn={isOwn} />;
  return <BubbleText isOwn={isOwn}>{text}</BubbleText>;
}

function SupportVoiceContent({ message, isOwn }: { message: SupportMessage; isOwn: boolean }) {
  const { id, voiceDownloadUrl, voiceDurationMs } = message;
  // A note without a known length counts as 0 ms. The player takes milliseconds, the fallback text
  // whole seconds: 12600 ms reads as 13.
  const durationMs = voiceDurationMs ?? 0;
  const sec = Math.round(durationMs / 1000);
  return voiceDownloadUrl === null ? (
    <Missing icon="mic" text={fill(texts.voice_label, { sec })} isOwn={isOwn} />
  ) : (
    <VoicePlayerRow
      messageId={id}
      url={voiceDownloadUrl}
      durationMs={durationMs}
      isOwn={isOwn}
      testID="support-chat-voice-toggle"
    />
  );
}

/** Stands in for a photo or a voice note that has no address. */
function Missing({ icon, text, isOwn }: { icon: IconName; text: string; isOwn: boolean }) {
  const { colors } = useTheme();
  return (
    <View style={styles.missing}>
      <Icon name={icon} size={18} color={isOwn ? colors.brandText : colors.textPrimary} />
      <BubbleText isOwn={isOwn}>{text}</BubbleText>
    </View>
  );
}

const styles = StyleSheet.create({
  event: { textAlign: "center", fontStyle: "italic", paddingHorizontal: space.screen },
  message: { gap: 4 },
  time: { fontVariant: ["tabular-nums"], paddingHorizontal: 2 },
  missing: { flexDirection: "row", alignItems: "center", gap: space.line },
});

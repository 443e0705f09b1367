import type { SupportMessage } from "@quorvel/contract/support";
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { fill } from "../../../../i18n/fill";
import { support } from "../../../../i18n/ru/support";
import { formatLocalHHmm } from "../../../../i18n/schedule";
import { Icon, type IconName } from "../../../../ui/kit/Icon";
import { Text } from "../../../../ui/kit/Text";
import { space } from "../../../../ui/metrics";
import { type ColorToken, useTheme } from "../../../../ui/theme";
import { VoicePlayerRow } from "../../voice/VoicePlayerRow";
import { SupportPhoto } from "./SupportPhoto";
import { SupportSender } from "./SupportSender";
import { systemLabel } from "./systemLabel";

const texts = support.chat;

type Look = Record<"ground" | "text" | "accent" | "track" | "time", ColorToken>;

const own: Look = {
  ground: "brandLight",
  text: "brandText",
  accent: "brandPrimary",
  track: "brandAccent",
  time: "brandText",
};
const theirs: Look = {
  ground: "card",
  text: "textPrimary",
  accent: "brandAccent",
  track: "border",
  time: "textSecondary",
};

type Props = { message: SupportMessage; onPhotoPress: (url: string) => void };

/** One message of a ticket's conversation. A new one leaves the others as they are. */
export const SupportBubble = memo(function SupportBubble({ message, onPhotoPress }: Props) {
  const { colors } = useTheme();
  const { senderType, kind, senderAdmin, createdAt } = message;
  if (senderType === "system" || kind === "system") {
    return (
      <Text variant="label" color="textSecondary" style={styles.event}>
        {systemLabel(message.systemAction, message.systemActionDetails)}
      </Text>
    );
  }
  const isOwn = senderType === "user";
  const look = isOwn ? own : theirs;
  return (
    <View style={isOwn ? styles.own : styles.theirs}>
      {!isOwn && <SupportSender admin={senderAdmin} />}
      <View
        style={[
          styles.bubble,
          isOwn ? styles.ownTail : styles.theirTail,
          { backgroundColor: colors[look.ground], borderColor: colors.border },
        ]}
      >
        <Content message={message} look={look} onPhotoPress={onPhotoPress} />
        <Text variant="small" color={look.time} style={styles.time}>
          {formatLocalHHmm(new Date(createdAt))}
        </Text>
      </View>
    </View>
  );
});

function Content({ message, look, onPhotoPress }: Props & { look: Look }) {
  const { id, kind, text, photoDownloadUrl, voiceDownloadUrl, voiceDurationMs } = message;
  if (kind === "photo") {
    return photoDownloadUrl === null ? (
      <Missing icon="image" text={texts.photo_label} color={look.text} />
    ) : (
      <SupportPhoto {...message} photoDownloadUrl={photoDownloadUrl} onPress={onPhotoPress} />
    );
  }
  if (kind === "voice") {
    const durationMs = voiceDurationMs ?? 0;
    return voiceDownloadUrl === null ? (
      <Missing
        icon="mic"
        text={fill(texts.voice_label, { sec: Math.round(durationMs / 1000) })}
        color={look.text}
      />
    ) : (
      <VoicePlayerRow
        messageId={id}
        url={voiceDownloadUrl}
        durationMs={durationMs}
        textColor={look.text}
        accentColor={look.accent}
        trackColor={look.track}
        testID="support-chat-voice-toggle"
      />
    );
  }
  return (
    <Text selectable color={look.text}>
      {text}
    </Text>
  );
}

/** A file that the server doesn't give out, or not yet. */
function Missing({ icon, text, color }: { icon: IconName; text: string; color: ColorToken }) {
  const { colors } = useTheme();
  return (
    <View style={styles.missing}>
      <Icon name={icon} size={18} color={colors[color]} />
      <Text color={color}>{text}</Text>
    </View>
  );
}

const corner = 16;
const tail = 4;

const styles = StyleSheet.create({
  event: { textAlign: "center", fontStyle: "italic", paddingHorizontal: space.screen },
  own: { alignItems: "flex-end" },
  theirs: { alignItems: "flex-start", gap: 4 },
  bubble: {
    maxWidth: "82%",
    gap: 2,
    paddingVertical: space.item,
    paddingHorizontal: space.row,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: corner,
  },
  ownTail: { borderBottomRightRadius: tail },
  theirTail: { borderTopLeftRadius: tail },
  time: { alignSelf: "flex-end", fontVariant: ["tabular-nums"] },
  missing: { flexDirection: "row", alignItems: "center", gap: space.line },
});

import type { Message } from "@quorvel/contract/chat";
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { messageOrderKey } from "../../../api/chat";
import { chat } from "../../../i18n/ru/mode/customer/chat";
import { formatLocalHHmm } from "../../../i18n/schedule";
import { Icon } from "../../../ui/kit/Icon";
import { Text } from "../../../ui/kit/Text";
import { radius, space } from "../../../ui/metrics";
import { type ColorTokens, useTheme } from "../../../ui/theme";
import type { Delivery } from "./chatList";
import { isEmojiOnly } from "./emojiOnly";
import { PhotoContent } from "./PhotoContent";
import { VoiceContent } from "./VoiceContent";

export type UserMessage = Exclude<Message, { messageType: "system" }>;

type Props = {
  message: UserMessage;
  isOwn: boolean;
  delivery: Delivery;
  /** The last one of several in a row points to who wrote it. */
  endsGroup: boolean;
  onPhotoPress: (url: string) => void;
};

export const MessageBubble = memo(function MessageBubble(props: Props) {
  const { message, isOwn, delivery, endsGroup, onPhotoPress } = props;
  const { colors } = useTheme();
  const isPicture = message.messageType === "text" && isLargeEmoji(message);
  const look = isPicture ? undefined : [styles.frame, lookOf(isOwn, colors)];
  return (
    <View
      style={[styles.row, isOwn ? styles.own : styles.other, endsGroup && styles.last]}
      testID="chat-task-message"
    >
      <View
        style={[
          styles.bubble,
          look,
          message.messageType === "photo" && styles.photo,
          !isPicture && endsGroup && (isOwn ? styles.ownEnd : styles.otherEnd),
        ]}
      >
        {message.messageType === "text" && <TextContent message={message} isOwn={isOwn} />}
        {message.messageType === "photo" && (
          <PhotoContent message={message} onPress={onPhotoPress} />
        )}
        {message.messageType === "voice" && <VoiceContent message={message} isOwn={isOwn} />}
        <TimeRow message={message} isOwn={isOwn} delivery={delivery} />
      </View>
    </View>
  );
});

const isLargeEmoji = ({ antifraudMasked, body }: Message & { messageType: "text" }) =>
  !antifraudMasked && isEmojiOnly(body);

const lookOf = (isOwn: boolean, colors: ColorTokens) => ({
  backgroundColor: isOwn ? colors.brandLight : colors.card,
  borderColor: colors.border,
});

type TextProps = { message: Message & { messageType: "text" }; isOwn: boolean };

function TextContent({ message, isOwn }: TextProps) {
  if (message.antifraudMasked) {
    return (
      <Text color="textSecondary" style={styles.masked}>
        {chat.antifraud_masked}
      </Text>
    );
  }
  return (
    <Text
      selectable
      color={isOwn ? "brandText" : "textPrimary"}
      style={isLargeEmoji(message) ? styles.emoji : styles.text}
    >
      {message.body}
    </Text>
  );
}

const MARKS = {
  waiting: { icon: "clock", label: "Ждёт отправки" },
  failed: { icon: "alert-triangle", label: "Не отправлено" },
  read: { icon: "check-check", label: "Прочитано" },
  sent: { icon: "check", label: "Отправлено" },
} as const;

function TimeRow({ message, isOwn, delivery }: Pick<Props, "message" | "isOwn" | "delivery">) {
  const { colors } = useTheme();
  const at = new Date(messageOrderKey(message));
  const mark = MARKS[delivery === "sent" && message.isRead ? "read" : delivery];
  const calm = isOwn ? colors.brandText : colors.textSecondary;
  const color = delivery === "failed" ? colors.danger : calm;
  return (
    <View style={styles.time}>
      <Text variant="small" style={[styles.digits, { color }]}>
        {Number.isNaN(at.getTime()) ? "" : formatLocalHHmm(at)}
      </Text>
      {isOwn && (
        <View role="img" aria-label={mark.label}>
          <Icon name={mark.icon} size={14} color={color} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", paddingHorizontal: space.row, paddingBottom: 3 },
  last: { paddingBottom: space.item },
  own: { justifyContent: "flex-end" },
  other: { justifyContent: "flex-start" },
  // A short text and its time share a line; a longer one has the time below its end.
  bubble: {
    maxWidth: "82%",
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "flex-end",
    justifyContent: "flex-end",
    columnGap: space.item,
  },
  frame: {
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 18,
    paddingHorizontal: space.row,
    paddingVertical: 7,
  },
  photo: {
    flexDirection: "column",
    flexWrap: "nowrap",
    gap: 4,
    paddingHorizontal: 3,
    paddingVertical: 3,
  },
  ownEnd: { borderBottomRightRadius: 5 },
  otherEnd: { borderBottomLeftRadius: 5 },
  // A word longer than the line breaks only where the text may be narrower than it.
  text: { flexShrink: 1, flexGrow: 1, minWidth: 0, maxWidth: "100%" },
  masked: { flexShrink: 1, flexGrow: 1, fontStyle: "italic" },
  emoji: { fontSize: 42, lineHeight: 50 },
  time: {
    flexDirection: "row",
    alignItems: "center",
    gap: 3,
    paddingHorizontal: 2,
    borderRadius: radius.badge,
  },
  digits: { fontVariant: ["tabular-nums"] },
});

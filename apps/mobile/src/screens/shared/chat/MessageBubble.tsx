import type { Message, PhotoMessage, TextMessage } from "@quorvel/contract/chat";
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { messageOrderKey } from "../../../api/chatCache";
import { chat } from "../../../i18n/ru/mode/customer/chat";
import { formatLocalHHmm } from "../../../i18n/schedule";
import { Icon } from "../../../ui/kit/Icon";
import { Text } from "../../../ui/kit/Text";
import { space } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";
import { Bubble, BubbleText } from "../conversation/Bubble";
import type { Delivery } from "./chatList";
import { isEmojiOnly } from "./emojiOnly";
import { PhotoContent } from "./PhotoContent";
import { VoiceContent } from "./VoiceContent";

type UserMessage = Exclude<Message, { messageType: "system" }>;

type Props = {
  message: UserMessage;
  isOwn: boolean;
  delivery: Delivery;
  /** The last one of several in a row points to who wrote it. */
  endsGroup: boolean;
  onPhotoPress: (photo: PhotoMessage) => void;
};

export const MessageBubble = memo(function MessageBubble(props: Props) {
  const { message, isOwn, delivery, endsGroup, onPhotoPress } = props;
  return (
    <View style={[styles.row, endsGroup && styles.last]} testID="chat-task-message">
      <Bubble isOwn={isOwn} hasTail={endsGroup} holds={shapeOf(message)}>
        {message.messageType === "text" && <TextContent message={message} isOwn={isOwn} />}
        {message.messageType === "photo" && (
          <PhotoContent message={message} onPress={onPhotoPress} />
        )}
        {message.messageType === "voice" && <VoiceContent message={message} isOwn={isOwn} />}
        <TimeRow message={message} isOwn={isOwn} delivery={delivery} />
      </Bubble>
    </View>
  );
});

function shapeOf(message: UserMessage) {
  if (message.messageType !== "text") return message.messageType;
  return isLargeEmoji(message) ? "emoji" : "text";
}

const isLargeEmoji = ({ antifraudMasked, body }: TextMessage) =>
  !antifraudMasked && isEmojiOnly(body);

function TextContent({ message, isOwn }: { message: TextMessage; isOwn: boolean }) {
  if (message.antifraudMasked) {
    return (
      <BubbleText isOwn={isOwn} color="textSecondary" style={styles.masked}>
        {chat.antifraud_masked}
      </BubbleText>
    );
  }
  if (isLargeEmoji(message)) {
    return (
      <Text selectable style={styles.emoji}>
        {message.body}
      </Text>
    );
  }
  return <BubbleText isOwn={isOwn}>{message.body}</BubbleText>;
}

const MARKS = {
  waiting: { icon: "clock", label: "Ждёт отправки" },
  failed: { icon: "alert-triangle", label: "Не отправлено" },
  read: { icon: "check-check", label: "Прочитано" },
  sent: { icon: "check", label: "Отправлено" },
} as const;

function TimeRow({ message, isOwn, delivery }: Pick<Props, "message" | "isOwn" | "delivery">) {
  const { words } = useTheme();
  const at = new Date(messageOrderKey(message));
  const mark = MARKS[delivery === "sent" && message.isRead ? "read" : delivery];
  const calm = isOwn ? words.brandText : words.textSecondary;
  const color = delivery === "failed" ? words.danger : calm;
  return (
    <View style={styles.time}>
      <Text variant="small" style={[styles.digits, { color }]}>
        {Number.isNaN(at.getTime()) ? "" : formatLocalHHmm(at)}
      </Text>
      {isOwn && (
        <View accessible role="img" aria-label={mark.label}>
          <Icon name={mark.icon} size={14} color={color} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: space.row, paddingBottom: 3 },
  last: { paddingBottom: space.item },
  masked: { fontStyle: "italic" },
  emoji: { fontSize: 42, lineHeight: 50 },
  time: {
    flexDirection: "row",
    alignItems: "center",
    gap: 3,
    paddingHorizontal: 2,
  },
  digits: { fontVariant: ["tabular-nums"] },
});

/*
 * Draws one chat message other than a system one: a bubble, the content for its message type, and
 * a row with the time and, for the user's own messages, a delivery mark. `MessageBubble` works out
 * the time, the mark and the spoken words, then hands each part what it needs. `shapeOf` and
 * `TextContent` both ask `isLargeEmoji`, so the shape of the bubble always agrees with the text
 * drawn in it.
 */
import type { Message, PhotoMessage, TextMessage } from "@quorvel/contract/chat";
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { messageOrderKey } from "#/api/chatCache";
import { chat } from "#/i18n/ru/mode/customer/chat";
import { formatTime } from "#/i18n/schedule";
import { messageLabel } from "#/platform/window/messageLabel";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { Bubble, BubbleText } from "../conversation/Bubble";
import { wordsOf } from "./aloud";
import type { Delivery } from "./chatList";
import { isEmojiOnly } from "./emojiOnly";
import { PhotoContent } from "./PhotoContent";
import { VoiceContent } from "./VoiceContent";

type UserMessage = Exclude<Message, { messageType: "system" }>;

type Props = {
  message: UserMessage;
  /** Read out by screen readers, where others see the side on which the bubble stands. */
  author: string;
  isOwn: boolean;
  delivery: Delivery;
  /** The last of several messages in a row. Its bubble points to the sender. */
  endsGroup: boolean;
  onPhotoPress: (photo: PhotoMessage) => void;
};

/**
 * `memo` compares props by identity, so this relies on `nextView` returning the same message
 * object while nothing visible has changed.
 */
export const MessageBubble = memo(function MessageBubble(props: Props) {
  const { message, author, isOwn, delivery, endsGroup, onPhotoPress } = props;
  const time = formatTime(messageOrderKey(message));
  const mark = isOwn ? markOf(message, delivery) : undefined;
  const isText = message.messageType === "text";
  // An own text "да" that was read gives "да", the time and "Прочитано", joined by full stops.
  // `filter` drops the label when there is no mark, so somebody else's message doesn't end with an
  // empty part.
  const said = [wordsOf(message), time, mark?.label].filter(Boolean).join(". ");
  return (
    <View
      {...messageLabel(author, isText ? said : null)}
      style={[styles.row, endsGroup && styles.last]}
      testID="chat-task-message"
    >
      <Bubble isOwn={isOwn} hasTail={endsGroup} holds={shapeOf(message)}>
        {message.messageType === "text" && <TextContent message={message} isOwn={isOwn} />}
        {message.messageType === "photo" && (
          <PhotoContent message={message} onPress={onPhotoPress} />
        )}
        {message.messageType === "voice" && <VoiceContent message={message} isOwn={isOwn} />}
        <TimeRow time={time} label={`${author}, ${time}`} mark={mark} isOwn={isOwn} />
      </Bubble>
    </View>
  );
});

function shapeOf(message: UserMessage) {
  // Photos and voice messages pass their own type on as the shape; only a text has two possible
  // shapes.
  if (message.messageType !== "text") return message.messageType;
  return isLargeEmoji(message) ? "emoji" : "text";
}

/**
 * A masked text never counts as emoji, whatever its body: a notice is drawn in its place and needs
 * the ordinary bubble.
 */
const isLargeEmoji = ({ antifraudMasked, body }: TextMessage) =>
  !antifraudMasked && isEmojiOnly(body);

function TextContent({ message, isOwn }: { message: TextMessage; isOwn: boolean }) {
  // This comes before anything that draws `body`, so a masked text shows only the notice.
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

/**
 * Holds every `Delivery` value plus "read", which `markOf` derives. A new kind of delivery needs
 * an entry here, or the lookup there no longer compiles.
 */
const MARKS = {
  waiting: { icon: "clock", label: "Ждёт отправки" },
  failed: { icon: "alert-triangle", label: "Не отправлено" },
  read: { icon: "check-check", label: "Прочитано" },
  sent: { icon: "check", label: "Отправлено" },
} as const;

type Mark = (typeof MARKS)[keyof typeof MARKS];

/**
 * `isRead` matters only once the message is sent: "sent" with `isRead` gives "read", while
 * "waiting" stays "waiting" even if `isRead` is true.
 */
const markOf = ({ isRead }: UserMessage, delivery: Delivery): Mark =>
  MARKS[delivery === "sent" && isRead ? "read" : delivery];

type TimeProps = { time: string; label: string; mark: Mark | undefined; isOwn: boolean };

function TimeRow({ time, label, mark, isOwn }: TimeProps) {
  const { words } = useTheme();
  const calm = isOwn ? words.brandText : words.textSecondary;
  // Comparing by identity works because `markOf` returns the objects of `MARKS` themselves, not
  // copies. Without a mark the calm colour is used.
  const color = mark === MARKS.failed ? words.danger : calm;
  return (
    <View style={styles.time}>
      <Text variant="small" aria-label={label} style={[styles.digits, { color }]}>
        {time}
      </Text>
      {mark && (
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

import { StyleSheet, View } from "react-native";
import { Card } from "#/ui/kit/Card";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, space } from "#/ui/metrics";
import { LeadingAvatar } from "./LeadingAvatar";
import { formatRelative, isUnread, messageCount, type Row } from "./rows";

type Props = { group: Extract<Row, { kind: "chatGroup" }>; now: number; onOpen: () => void };

/** Several messages of one chat in one row, with the text of the newest. */
export function ChatGroupRow({ group: { head, items }, now, onOpen }: Props) {
  const unread = items.some(isUnread);
  return (
    <Touchable onPress={onOpen} style={styles.touchable}>
      <Card style={styles.card}>
        <LeadingAvatar notification={head} unread={unread} />
        <View style={styles.content}>
          <Text variant="cardTitle" numberOfLines={1} style={unread ? styles.unread : styles.read}>
            {head.title}
          </Text>
          <Text variant="secondary" numberOfLines={2}>
            {head.body}
          </Text>
          <Text variant="label" color="textSecondary">
            {`${formatRelative(head.createdAt, now)} · ${messageCount(items.length)}`}
          </Text>
        </View>
      </Card>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  touchable: { borderRadius: radius.card },
  card: { flexDirection: "row", gap: space.row, paddingVertical: space.row },
  content: { flex: 1, gap: 4 },
  unread: { fontWeight: "700" },
  read: { fontWeight: "500" },
});

import type { Notification } from "@quorvel/contract/notifications";
import { StyleSheet, View } from "react-native";
import { shared } from "#/i18n/ru/mode/shared";
import { Card } from "#/ui/kit/Card";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { lookOf } from "./categories";
import { LeadingAvatar } from "./LeadingAvatar";
import { formatRelative, isUnread } from "./rows";

const texts = shared.notifications;

type Props = {
  notification: Notification;
  now: number;
  /** The notification leads to a screen. */
  hasLink: boolean;
  expanded: boolean;
  onToggle: () => void;
  onOpen: () => void;
};

/** A press on the heading unfolds the text, and one on the text opens what it is about. */
export function NotificationRow(props: Props) {
  const { notification, now, hasLink, expanded, onToggle, onOpen } = props;
  const { colors } = useTheme();
  const unread = isUnread(notification);
  const { title, body, category, createdAt } = notification;
  const { label } = lookOf(category);
  return (
    <Card style={styles.card}>
      <LeadingAvatar notification={notification} unread={unread} />
      <View style={styles.content}>
        <Touchable
          aria-expanded={expanded}
          accessibilityHint={expanded ? texts.collapse : texts.expand}
          hitSlop={{ top: reach }}
          onPress={onToggle}
          style={styles.heading}
        >
          <Text
            variant="cardTitle"
            numberOfLines={expanded ? undefined : 1}
            style={[styles.title, unread ? styles.unread : styles.read]}
          >
            {title}
          </Text>
          <Icon
            name="chevron-right"
            size={18}
            color={colors.textTertiary}
            style={expanded ? styles.up : styles.down}
          />
        </Touchable>
        <Touchable
          role={hasLink ? "button" : "none"}
          focusable={hasLink}
          accessibilityHint={hasLink ? texts.open_event : undefined}
          onPress={onOpen}
          style={styles.open}
        >
          <Text
            variant="secondary"
            numberOfLines={expanded ? undefined : 2}
            selectable={expanded && !hasLink}
          >
            {body}
          </Text>
          <Text variant="label" color="textSecondary">
            {formatRelative(createdAt, now) + (label && ` · ${label}`)}
          </Text>
        </Touchable>
      </View>
    </Card>
  );
}

/** The space above the heading in which it takes presses, too. */
const reach = 8;

const styles = StyleSheet.create({
  card: { flexDirection: "row", gap: space.row, paddingVertical: 10 },
  content: { flex: 1 },
  heading: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.item,
    minHeight: size.touch - reach,
  },
  title: { flex: 1 },
  unread: { fontWeight: "700" },
  read: { fontWeight: "500" },
  down: { transform: [{ rotate: "90deg" }] },
  up: { transform: [{ rotate: "-90deg" }] },
  open: { minHeight: size.touch, gap: 4 },
});

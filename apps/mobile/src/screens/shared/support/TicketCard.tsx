import type { SupportTicketSummary } from "@quorvel/contract/support";
import { StyleSheet, View } from "react-native";
import { support } from "#/i18n/ru/support";
import { formatLocalDDMM } from "#/i18n/schedule";
import { Card } from "#/ui/kit/Card";
import { Tag } from "#/ui/kit/Tag";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { complaintChipLabel, contextChipLabel, STATUS_COLORS, ticketNumber } from "./ticketLabels";

const texts = support.list;

type Props = { ticket: SupportTicketSummary; onPress: () => void };

export function TicketCard({ ticket, onPress }: Props) {
  const { colors } = useTheme();
  const { publicNumber, status, hasUnreadForUser } = ticket;
  const complaint = complaintChipLabel(ticket);
  const context = contextChipLabel(ticket);
  const statusColor = STATUS_COLORS[status];
  return (
    <Touchable onPress={onPress} testID={`support-ticket-${publicNumber}`} style={styles.touchable}>
      <Card style={styles.card}>
        <View style={styles.row}>
          <Text variant="label" color="textSecondary" style={styles.text}>
            {ticketNumber(publicNumber)}
          </Text>
          <View style={[styles.status, { borderColor: colors[statusColor] }]}>
            <Text variant="badge" color={statusColor}>
              {support.status[status]}
            </Text>
          </View>
        </View>
        <Text variant="cardTitle" numberOfLines={1}>
          {ticket.subject}
        </Text>
        {complaint && <Tag text={complaint} tone="danger" lines={1} />}
        {context && <Tag text={context} tone="brand" lines={1} />}
        <View style={styles.row}>
          <Text variant="secondary" color="textSecondary" numberOfLines={1} style={styles.text}>
            {previewOf(ticket)}
          </Text>
          <Text variant="label" color="textSecondary">
            {formatLocalDDMM(new Date(ticket.lastMessageAt))}
          </Text>
        </View>
        {hasUnreadForUser && (
          <View style={styles.unread}>
            <View style={[styles.dot, { backgroundColor: colors.danger }]} />
            <Text variant="badge" color="danger">
              {texts.unread_badge}
            </Text>
          </View>
        )}
      </Card>
    </Touchable>
  );
}

const previewOf = ({ lastMessagePreview, lastMessageSenderType }: SupportTicketSummary) =>
  lastMessageSenderType === "user"
    ? `${texts.sender_you}: ${lastMessagePreview}`
    : lastMessagePreview;

const styles = StyleSheet.create({
  touchable: { borderRadius: radius.card },
  card: { gap: space.line },
  row: { flexDirection: "row", alignItems: "center", gap: space.row },
  text: { flex: 1 },
  status: {
    paddingVertical: 2,
    paddingHorizontal: space.item,
    borderWidth: 1,
    borderRadius: radius.full,
  },
  unread: { flexDirection: "row", alignItems: "center", gap: space.line },
  dot: { width: 8, height: 8, borderRadius: radius.full },
});

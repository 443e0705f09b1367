import {
  STAFF_SEVERITY_LABELS,
  STAFF_TOPIC_LABELS,
  type StaffFeedItem,
  type StaffSeverity,
  type StaffTopic,
} from "@quorvel/contract/staff-notifications";
import { StyleSheet, View } from "react-native";
import { Card } from "#/ui/kit/Card";
import { Icon } from "#/ui/kit/Icon";
import { Tag } from "#/ui/kit/Tag";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import type { TagTone } from "#/ui/kit/tagLooks";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

const topicTones: Record<StaffTopic, TagTone> = {
  payments: "payout",
  security: "warning",
  support: "info",
  disputes: "info",
  moderation: "brand",
  other: "brand",
};

const severityTones: Record<StaffSeverity, TagTone> = {
  critical: "danger",
  warning: "warning",
  info: "neutral",
};

type Props = { event: StaffFeedItem; onPress: () => void };

export function StaffEventCard({ event, onPress }: Props) {
  const { colors } = useTheme();
  const {
    topic,
    severity,
    title = "Новое служебное событие",
    description = "Подробности события доступны в админке.",
    createdAt,
    readAt,
  } = event;
  return (
    <Touchable onPress={onPress} style={styles.touchable}>
      <Card style={styles.card}>
        <View style={styles.badges}>
          <Tag text={STAFF_TOPIC_LABELS[topic]} tone={topicTones[topic]} />
          <Tag text={STAFF_SEVERITY_LABELS[severity]} tone={severityTones[severity]} />
          {readAt === null && (
            <View
              role="img"
              aria-label="Не прочитано"
              style={[styles.dot, { backgroundColor: colors.brandPrimary }]}
            />
          )}
        </View>
        <Text variant="cardTitle">{title}</Text>
        <Text variant="secondary">{description}</Text>
        <Text variant="label" color="textSecondary">
          {new Date(createdAt).toLocaleString("ru-RU")}
        </Text>
        <View style={styles.open}>
          <Text variant="secondaryStrong" color="brandPrimary">
            Открыть в админке
          </Text>
          <Icon name="chevron-right" size={18} color={colors.brandText} />
        </View>
      </Card>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  touchable: { borderRadius: radius.card },
  card: { gap: space.line },
  badges: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.line },
  dot: { width: 10, height: 10, borderRadius: radius.full, marginLeft: 2 },
  open: { flexDirection: "row", alignItems: "center", gap: 2, marginTop: 2 },
});

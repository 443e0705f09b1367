import type { MyCancellationItem } from "@quorvel/contract/task-cancel";
import { StyleSheet, View } from "react-native";
import { cancellations as texts } from "#/i18n/ru/mode/performer/cancellations";
import { formatDayTime } from "#/i18n/schedule";
import { Card } from "#/ui/kit/Card";
import { CardTitle } from "#/ui/kit/CardTitle";
import { Tag } from "#/ui/kit/Tag";
import { Text } from "#/ui/kit/Text";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import {
  formatNote,
  formatTiming,
  isPlatformRemoval,
  pickTypeBadge,
  reasonLabel,
} from "./cancellationTexts";

export function CancellationCard({ item }: { item: MyCancellationItem }) {
  const isRemoval = isPlatformRemoval(item);
  const note = isRemoval ? undefined : formatNote(item.note);
  return (
    <Card style={styles.card}>
      <CardTitle>{item.taskTitle}</CardTitle>
      <Tag {...pickTypeBadge(item)} />
      <View>
        <Text variant="secondary" color="textSecondary">
          {formatTiming(item)}
        </Text>
        <Text variant="label" color="textTertiary">
          {formatDayTime(new Date(item.cancelledAt))}
        </Text>
      </View>
      {item.reasonCode !== null && (
        <Text variant="secondary">{`${texts.reason_label}: ${reasonLabel(item.reasonCode)}`}</Text>
      )}
      {note && <Text variant="secondary">{`${texts.note_label}: ${note}`}</Text>}
      {isRemoval ? (
        <Text variant="label" color="textTertiary">
          {texts.platform_removal_hint}
        </Text>
      ) : (
        <RiskPoints count={item.riskScoreDelta} />
      )}
    </Card>
  );
}

function RiskPoints({ count }: { count: number }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.points, { backgroundColor: colors.dangerLight }]}>
      <Text variant="secondary" color="danger" style={styles.label}>
        {texts.delta_label}
      </Text>
      <Text variant="secondaryStrong" color="danger" style={styles.digits}>
        +{count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.item },
  points: {
    flexDirection: "row",
    paddingVertical: space.item,
    paddingHorizontal: space.row,
    borderRadius: radius.control,
  },
  label: { flex: 1 },
  digits: { fontVariant: ["tabular-nums"] },
});

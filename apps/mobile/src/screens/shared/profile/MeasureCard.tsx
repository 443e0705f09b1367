import type { MyOperatorMeasure, OperatorMeasureStatus } from "@quorvel/contract/operator-measures";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { operator_measures } from "#/i18n/ru/operator_measures";
import { formatDayYearTime } from "#/i18n/schedule";
import type { SupportParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { Tag } from "#/ui/kit/Tag";
import { Text } from "#/ui/kit/Text";
import type { TagTone } from "#/ui/kit/tagLooks";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

const texts = operator_measures;

const tones: Record<OperatorMeasureStatus, TagTone> = {
  active: "danger",
  appealed: "info",
  appeal_rejected: "neutral",
  upheld_lifted: "success",
  expired: "neutral",
};

type Props = { measure: MyOperatorMeasure; isArchived?: boolean };

export function MeasureCard({ measure, isArchived = false }: Props) {
  const { colors } = useTheme();
  const { type, status, reasonText, appliedAt, appealDeadlineAt, liftedAt } = measure;
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Text role="heading" variant="cardTitle" style={styles.title}>
          {texts.type[type]}
        </Text>
        <Tag text={texts.status[status]} tone={tones[status]} />
      </View>
      <View style={[styles.reason, { backgroundColor: colors.dangerLight }]}>
        <Text variant="small" color="textSecondary">
          {texts.reason_label}
        </Text>
        <Text>{reasonText}</Text>
      </View>
      <View>
        <When text={texts.applied_at} at={appliedAt} />
        {status === "active" && (
          <When text={texts.appeal_deadline} at={appealDeadlineAt} isStrong />
        )}
        {status === "upheld_lifted" && (
          <>
            <Text variant="secondary" color="success">
              {texts.appeal_lifted_note}
            </Text>
            <When text={texts.lifted_at} at={liftedAt} />
          </>
        )}
        {status === "appeal_rejected" && (
          <Text variant="secondary">{texts.appeal_rejected_note}</Text>
        )}
        {status === "expired" && <Text variant="secondary">{texts.appeal_expired_note}</Text>}
      </View>
      {!isArchived && <Appeal measure={measure} />}
    </Card>
  );
}

type WhenProps = { text: string; at: string | null; isStrong?: boolean };

const When = ({ text, at, isStrong = false }: WhenProps) =>
  at && (
    <Text
      variant={isStrong ? "secondaryStrong" : "secondary"}
      color={isStrong ? "textPrimary" : "textSecondary"}
    >
      {fill(text, { date: formatDayYearTime(new Date(at)) })}
    </Text>
  );

/** Opens the appeal that the user has made, or lets them make one. */
function Appeal({ measure: { id, status, appealTicketId } }: Pick<Props, "measure">) {
  const { navigate } = useStack<SupportParams>();
  if (appealTicketId) {
    return (
      <Button
        label={texts.appeal_submitted_btn}
        variant="secondary"
        onPress={() => navigate("SupportChat", { ticketId: appealTicketId })}
        testID={`operator-measure-appeal-open-${id}`}
      />
    );
  }
  if (status !== "active") return null;
  const about = { source: "block_appeal", contextLabelKey: "context_block" };
  return (
    <Button
      label={texts.appeal_btn}
      onPress={() => navigate("SupportCreate", about)}
      testID={`operator-measure-appeal-${id}`}
    />
  );
}

const styles = StyleSheet.create({
  card: { gap: space.row },
  head: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    columnGap: space.item,
    rowGap: 4,
  },
  title: { flexShrink: 1 },
  reason: { padding: space.row, borderRadius: radius.control, gap: 2 },
});

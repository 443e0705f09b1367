/*
 * Sums up the decision: a title by outcome, the performer's share for a partial one, the
 * customer's refund, the comment and the time. The sum comes from refundKop, and each line without
 * a value is left out.
 */
import type { TaskCustomerView, TaskViewDispute } from "@quorvel/contract/task-view";
import { StyleSheet } from "react-native";
import { fill } from "#/i18n/fill";
import { lowerFirst } from "#/i18n/letterCase";
import { formatRubExact } from "#/i18n/money";
import { dispute_view } from "#/i18n/ru/mode/customer/dispute_view";
import { formatScheduledHuman } from "#/i18n/schedule";
import { Card } from "#/ui/kit/Card";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { refundKop } from "./disputeState";

/**
 * The keys are the resolution codes themselves. A new code needs a title here, or the heading has
 * nothing to show.
 */
const titles = {
  resolved_for_performer: dispute_view.resolution_for_performer_title,
  resolved_partial: dispute_view.resolution_partial_title,
  resolved_for_customer: dispute_view.resolution_for_customer_title,
};

type Props = { task: TaskCustomerView; dispute: TaskViewDispute };

/** How a dispute ended. Renders nothing before its decision. */
export function ResolutionCard({ task, dispute }: Props) {
  const { colors } = useTheme();
  const { resolution, payoutShare: share, resolutionComment, resolvedAt } = dispute;
  // From here on resolution is one of the codes, which the lookup in titles relies on.
  if (!resolution) return null;
  // In kopecks. It is 0 when the performer has won, and also for a partial decision without a
  // share; the refund line is then hidden instead of promising 0 ₽. A missing share hides the
  // share line too.
  const refund = refundKop(task, dispute);
  return (
    <Card style={[styles.card, { backgroundColor: colors.brandLight }]}>
      <Text role="heading" variant="cardTitle" color="brandPrimary" style={styles.centered}>
        {titles[resolution]}
      </Text>
      {resolution === "resolved_partial" && share !== null && (
        <Text style={styles.centered}>{fill(dispute_view.resolution_share_label, { share })}</Text>
      )}
      {refund > 0 && (
        <Text variant="bodyStrong" style={styles.centered}>
          {`Возврат вам: ${formatRubExact(refund)}\u00A0₽`}
        </Text>
      )}
      {resolutionComment ? <Text>{resolutionComment}</Text> : null}
      {resolvedAt && (
        <Text variant="label" color="textSecondary" style={styles.centered}>
          {fill(dispute_view.resolved_at_label, {
            when: lowerFirst(formatScheduledHuman(new Date(resolvedAt))),
          })}
        </Text>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.line },
  centered: { textAlign: "center" },
});

import type { PayoutDetailResponse } from "@quorvel/contract/payouts";
import { StyleSheet, View } from "react-native";
import { formatNameWithInitial } from "#/i18n/personName";
import { counterparty } from "#/i18n/ru/counterparty";
import { payout_detail as texts } from "#/i18n/ru/mode/performer/payout_detail";
import { formatScheduledLocal } from "#/i18n/schedule";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Row, Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { Avatar } from "#/ui/media/Avatar";
import { size } from "#/ui/metrics";
import { formatRuDateTime } from "./payoutCard";
import { formatAddress } from "./payoutDetail";

/** What the money is for. */
export function PaidTask({ detail }: { detail: PayoutDetailResponse }) {
  const { navigate } = useStack<PerformerStackParams>();
  const { taskId, taskTitle, taskDescription, taskCompletedAt } = detail;
  const { customerFirstName, customerLastNameInitial, scheduledDate, scheduledTime } = detail;
  return (
    <Section title={texts.context_title}>
      <Rows>
        <Row
          icon="clipboard-list"
          title={taskTitle}
          {...(taskDescription?.trim() && { hint: taskDescription })}
        />
        <Row icon="map-pin" label={texts.context_address_label} title={formatAddress(detail)} />
        <Row
          lead={
            <View style={styles.face}>
              <Avatar name={customerFirstName} url={null} size={size.icon + 8} />
            </View>
          }
          label={texts.context_customer_label}
          title={formatNameWithInitial(customerFirstName, customerLastNameInitial)}
          onPress={() => navigate("CounterpartyProfile", { taskId })}
          accessibilityHint={counterparty.open_hint}
          testID="payout-customer-open"
        />
        <Row
          icon="calendar-check"
          {...(taskCompletedAt
            ? { label: texts.context_completed_label, title: formatRuDateTime(taskCompletedAt) }
            : {
                label: texts.context_scheduled_label,
                title: formatScheduledLocal(scheduledDate, scheduledTime),
              })}
        />
      </Rows>
    </Section>
  );
}

// The avatar is wider than the icons of the other rows. The margins keep the texts aligned.
const styles = StyleSheet.create({ face: { marginHorizontal: -4 } });

/*
 * Warns the customer that the performer is late and offers to cancel. The delay is worked out from
 * the task and the clock, and without a notable delay nothing is drawn. The button passes onCancel
 * to askToCancel together with the text of the question; the parent owns the cancellation itself
 * and says through cancelLoading that it is running.
 */
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { StyleSheet } from "react-native";
import { fill } from "../../../../i18n/fill";
import { accepted } from "../../../../i18n/ru/mode/customer/accepted";
import { Button } from "../../../../ui/kit/Button";
import { Card } from "../../../../ui/kit/Card";
import { Text } from "../../../../ui/kit/Text";
import { space } from "../../../../ui/metrics";
import { useTheme } from "../../../../ui/theme";
import { useNow } from "../../../../ui/useNow";
import { askToCancel } from "../stage/askToCancel";
import { minutesLate } from "./lateness";

type Props = { task: TaskCustomerView; onCancel: () => void; cancelLoading: boolean };

/** Who is kept waiting may leave at no cost. */
export function LateBanner({ task, onCancel, cancelLoading }: Props) {
  const { colors } = useTheme();
  // minutesLate gives null below 15 whole minutes: 14 min 59 s after the planned time there is no
  // banner, at 15 min it appears with 15. The hooks have to run before the early return below.
  const minutes = minutesLate(task, useNow(30_000));
  if (minutes === null) return null;
  return (
    <Card
      style={[styles.card, { backgroundColor: colors.dangerLight, borderColor: colors.danger }]}
    >
      <Text role="heading" variant="heading" color="danger">
        {accepted.late_banner_title}
      </Text>
      <Text>{fill(accepted.late_banner_body, { minutes })}</Text>
      <Button
        label={accepted.late_banner_cancel_btn}
        variant="ghost"
        loading={cancelLoading}
        onPress={() => askToCancel(accepted.late_banner_cancel_confirm_body, onCancel)}
        testID="cust-accepted-late-cancel"
      />
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: space.item } });

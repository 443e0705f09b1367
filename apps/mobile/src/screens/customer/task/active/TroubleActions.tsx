/*
 * Offers the customer three ways out of trouble, each under its own condition: a support row, a
 * complaint about the performer and a dispute that breaks off the work. The incidents, the support
 * ticket and the task's own fields decide which of them are drawn. The complaint and the dispute
 * change nothing on the server from here: their buttons lead to other screens, the dispute's after
 * a confirmation.
 */
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { StyleSheet, View } from "react-native";
import { useTaskIncidents } from "#/api/incidents";
import { useSupportTicketByTask } from "#/api/support";
import { fill } from "#/i18n/fill";
import { common } from "#/i18n/ru/common";
import { in_progress } from "#/i18n/ru/mode/customer/in_progress";
import { formatTime } from "#/i18n/schedule";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { TaskSupportRow } from "#/screens/shared/task/TaskSupportButton";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Button } from "#/ui/kit/Button";
import { Rows } from "#/ui/kit/Row";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";

/**
 * What the customer can do when the work goes wrong: write to support, and open a dispute if
 * support doesn't answer.
 */
export function TroubleActions({ task }: { task: TaskCustomerView }) {
  const taskId = task.id;
  const navigation = useStack<CustomerStackParams>();
  const ticket = useSupportTicketByTask(taskId).data;
  // The card of an incident has a support button of its own.
  const hasIncident = Boolean(useTaskIncidents(taskId).data?.incidents.length);
  // Only a ticket that began as a complaint hides the complaint button. A ticket from another
  // source leaves it in place, and so does a query that has no data yet.
  const hasComplained = Boolean(ticket?.ticketId) && ticket?.source === "performer_complaint";

  const openDispute = () =>
    AppDialog.alert(in_progress.abort_confirm_title, in_progress.abort_confirm_body, [
      { text: common.cancel, style: "cancel" },
      {
        text: in_progress.abort_confirm_ok,
        style: "destructive",
        // Confirming only opens the dispute's screen; the work isn't broken off by this press.
        onPress: () => navigation.navigate("CustDisputeOpen", { taskId }),
      },
    ]);

  // canAbortViaDispute goes first, so a task that allows the dispute shows the button even if it
  // also has a time. With only abortAvailableAt the customer reads when the dispute opens, and
  // with neither this part stays empty. The button appears when the task's data allows it, not
  // when the phone's clock reaches that time.
  return (
    <View style={styles.column}>
      {!hasIncident && (
        <Rows>
          <TaskSupportRow taskId={taskId} />
        </Rows>
      )}
      {!hasComplained && (
        <Button
          label={in_progress.complaint_btn}
          variant="danger"
          onPress={() =>
            navigation.navigate("SupportCreate", {
              source: "performer_complaint",
              contextLabelKey: "context_performer_complaint",
              relatedTaskId: taskId,
            })
          }
          testID="cust-inprogress-complaint"
        />
      )}
      {task.canAbortViaDispute ? (
        <>
          <Text>{in_progress.abort_hint}</Text>
          <Button
            label={in_progress.abort_btn}
            variant="danger"
            onPress={openDispute}
            testID="cust-inprogress-abort"
          />
        </>
      ) : (
        task.abortAvailableAt && (
          <Text color="textSecondary">
            {fill(in_progress.abort_waiting, {
              time: formatTime(task.abortAvailableAt),
            })}
          </Text>
        )
      )}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: space.row } });

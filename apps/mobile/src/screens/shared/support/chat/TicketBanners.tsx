/*
 * Stacks up to three strips above a conversation: the appeal notice, the complaint's reasons and
 * the related task. The first two depend on the ticket's source and so never appear together,
 * while the task strip may join either. `useRelatedTask` decides whether the task can be opened,
 * and its result settles both whether the strip reacts to a press and whether it is shown without
 * a title.
 */
import type { GetSupportTicketResponse } from "@quorvel/contract/support";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { support } from "#/i18n/ru/support";
import type { CustomerStackParams, PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { useCurrentMode } from "#/session/session";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, space } from "#/ui/metrics";
import { NoticeStrip } from "#/ui/notices/NoticeStrip";
import { useTheme } from "#/ui/theme";
import { complaintReasonsLine } from "../ticketLabels";
import { navigateToRelatedTaskCustomer, navigateToRelatedTaskPerformer } from "./relatedTask";

const texts = support.chat;

type Props = { ticket: GetSupportTicketResponse };

/** Tells above the conversation what it is about. */
export function TicketBanners({ ticket }: Props) {
  const { colors } = useTheme();
  const { source, relatedTaskTitle: title } = ticket;
  const openTask = useRelatedTask(ticket);
  // False for tickets from any other source. An empty line of reasons is falsy too and hides the
  // strip.
  const reasons =
    source === "performer_complaint" && complaintReasonsLine(ticket.performerComplaintReasonCodes);
  // A task that can be opened is shown even without a title, under a generic text. One that can't
  // be opened needs a title, as its strip can do no more than name the task.
  const isAboutTask = openTask !== undefined || (Boolean(ticket.relatedTaskId) && title !== null);
  // Without this, a ticket with nothing to tell would still get the column's padding and bottom
  // border.
  if (source !== "block_appeal" && !reasons && !isAboutTask) return null;
  const task = (
    <NoticeStrip
      text={title === null ? texts.related_task_generic : fill(texts.related_task, { title })}
      lines={1}
      leads={openTask !== undefined}
    />
  );
  return (
    <View style={[styles.column, { borderBottomColor: colors.border }]}>
      {source === "block_appeal" && (
        <NoticeStrip text={texts.appeal_banner} lines={2} testID="support-chat-appeal-banner" />
      )}
      {reasons && (
        <NoticeStrip
          text={fill(texts.complaint_banner, { reasons })}
          icon="flag"
          tone="danger"
          lines={2}
          testID="support-chat-complaint-reasons"
        />
      )}
      {isAboutTask &&
        (openTask ? (
          <Touchable onPress={openTask} testID="support-chat-related-task" style={styles.task}>
            {task}
          </Touchable>
        ) : (
          task
        ))}
    </View>
  );
}

/** Opens the task. Undefined for users who have no task screens: blocked ones and observers. */
function useRelatedTask({ relatedTaskId: taskId, relatedTaskStatus }: GetSupportTicketResponse) {
  const customers = useStack<CustomerStackParams>();
  const performers = useStack<PerformerStackParams>();
  const mode = useCurrentMode();
  // `routeNames` lists the screens that the navigator defines, not those now open, so this tells
  // whether the user's navigator has task screens at all.
  const hasTasks = customers.getState().routeNames.includes("ChatTask");
  if (!taskId || !hasTasks) return undefined;
  // Any mode other than "performer" takes the customer's way.
  return mode === "performer"
    ? () => navigateToRelatedTaskPerformer(performers, taskId, relatedTaskStatus)
    : () => navigateToRelatedTaskCustomer(customers, taskId, relatedTaskStatus);
}

const styles = StyleSheet.create({
  column: {
    gap: space.item,
    paddingVertical: space.row,
    paddingHorizontal: space.screen,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  task: { borderRadius: radius.control },
});

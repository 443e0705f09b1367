import type { GetSupportTicketResponse } from "@quorvel/contract/support";
import { StyleSheet, View } from "react-native";
import { fill } from "../../../../i18n/fill";
import { support } from "../../../../i18n/ru/support";
import type { CustomerStackParams, PerformerStackParams } from "../../../../navigation/params";
import { useStack } from "../../../../navigation/useStack";
import { useCurrentMode } from "../../../../session/session";
import { Touchable } from "../../../../ui/kit/Touchable";
import { radius, space } from "../../../../ui/metrics";
import { NoticeStrip } from "../../../../ui/notices/NoticeStrip";
import { useTheme } from "../../../../ui/theme";
import { complaintReasonsLine } from "../ticketLabels";
import { relatedTaskRoute } from "./relatedTaskRoute";

const texts = support.chat;

type Props = { ticket: GetSupportTicketResponse };

/** What the conversation is about, above it. */
export function TicketBanners({ ticket }: Props) {
  const { colors } = useTheme();
  const { source, relatedTaskId } = ticket;
  const reasons =
    source === "performer_complaint" && complaintReasonsLine(ticket.performerComplaintReasonCodes);
  if (source !== "block_appeal" && !reasons && !relatedTaskId) return null;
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
      {relatedTaskId && <RelatedTask ticket={ticket} taskId={relatedTaskId} />}
    </View>
  );
}

function RelatedTask({ ticket, taskId }: Props & { taskId: string }) {
  const navigation = useStack<CustomerStackParams & PerformerStackParams>();
  const screen = relatedTaskRoute(useCurrentMode(), ticket.relatedTaskStatus);
  // Somebody who is blocked reads their tickets in a stack without tasks.
  const route = screen && navigation.getState().routeNames.includes(screen) ? screen : null;
  const { relatedTaskTitle: title } = ticket;
  return (
    <Touchable
      disabled={!route}
      onPress={() => route && navigation.push(route, { taskId })}
      testID="support-chat-related-task"
      style={styles.task}
    >
      <NoticeStrip
        text={title === null ? texts.related_task_generic : fill(texts.related_task, { title })}
        lines={1}
        leads={route !== null}
      />
    </Touchable>
  );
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

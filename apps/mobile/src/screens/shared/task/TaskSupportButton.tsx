import { useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { useSupportTicketByTask, useSupportTicketByTaskFetcher } from "../../../api/support";
import { support } from "../../../i18n/ru/support";
import { Button } from "../../../ui/kit/Button";

/** Opens the user's support ticket about this task, or begins one. */
export function TaskSupportButton({ taskId }: { taskId: string }) {
  const navigation = useNavigation();
  const ticket = useSupportTicketByTask(taskId).data;
  const readTicket = useSupportTicketByTaskFetcher();
  const [busy, setBusy] = useState(false);

  const open = async () => {
    setBusy(true);
    // Without an answer a new ticket is still the way to help.
    const ticketId = await readTicket(taskId).then(
      (found) => found.ticketId,
      () => null,
    );
    setBusy(false);
    if (!navigation.isFocused()) return;
    if (ticketId) navigation.navigate("SupportChat", { ticketId });
    else {
      navigation.navigate("SupportCreate", {
        relatedTaskId: taskId,
        contextLabelKey: "context_task",
      });
    }
  };

  const isThere = Boolean(ticket?.ticketId);
  return (
    <Button
      label={labelOf(isThere, ticket?.source)}
      variant={isThere ? "secondary" : "ghost"}
      trailingIcon={isThere ? "arrow-right" : undefined}
      showDot={ticket?.hasUnread ?? false}
      loading={busy}
      onPress={() => void open()}
      testID="task-support-btn"
    />
  );
}

function labelOf(isThere: boolean, source: string | undefined): string {
  if (!isThere) return support.entry.contact;
  return source === "performer_complaint"
    ? support.entry.open_complaint
    : support.entry.open_existing;
}

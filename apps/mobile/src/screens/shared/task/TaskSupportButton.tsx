import { useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useSupportTicketByTask, useSupportTicketByTaskFetcher } from "#/api/support";
import { support } from "#/i18n/ru/support";
import { Button } from "#/ui/kit/Button";
import { Row } from "#/ui/kit/Row";
import { radius } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

/** Opens the user's support ticket about this task, or begins one. */
function useTaskSupport(taskId: string) {
  const navigation = useNavigation();
  const ticket = useSupportTicketByTask(taskId).data;
  const readTicket = useSupportTicketByTaskFetcher();
  const [busy, setBusy] = useState(false);

  const open = async () => {
    setBusy(true);
    // If the ticket can't be loaded, the user can still begin a new one.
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
  return {
    isThere,
    label: labelOf(isThere, ticket?.source),
    news: ticket?.hasUnread ? "есть непрочитанное" : undefined,
    busy,
    open: () => void open(),
  };
}

export function TaskSupportButton({ taskId }: { taskId: string }) {
  const { isThere, label, news, busy, open } = useTaskSupport(taskId);
  return (
    <Button
      label={label}
      variant={isThere ? "secondary" : "ghost"}
      trailingIcon={isThere ? "arrow-right" : undefined}
      showDot={news !== undefined}
      accessibilityLabel={news ? `${label}, ${news}` : label}
      loading={busy}
      onPress={open}
      testID="task-support-btn"
    />
  );
}

/** The same as a row, for the end of an active task's screen. */
export function TaskSupportRow({ taskId }: { taskId: string }) {
  const { label, news, busy, open } = useTaskSupport(taskId);
  const { colors } = useTheme();
  return (
    <Row
      icon="life-buoy"
      title={label}
      mark={news && <View style={[styles.dot, { backgroundColor: colors.danger }]} />}
      markLabel={news}
      loading={busy}
      onPress={open}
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

const styles = StyleSheet.create({ dot: { width: 9, height: 9, borderRadius: radius.full } });

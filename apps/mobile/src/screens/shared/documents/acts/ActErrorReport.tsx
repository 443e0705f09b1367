import type { ServiceAct } from "@quorvel/contract/service-acts";
import { useState } from "react";
import { fill } from "#/i18n/fill";
import { service_acts as texts } from "#/i18n/ru/service_acts";
import type { SupportParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import { useKeptText } from "../../task/useKeptText";
import { ReasonForm } from "./ReasonForm";
import type { ActActions } from "./useActActions";

type Props = { act: ServiceAct; actions: ActActions };

/** Lets the performer report an error in the act to support, once. Then leads to that ticket. */
export function ActErrorReport({ act, actions }: Props) {
  const navigation = useStack<SupportParams>();
  const [isWriting, setWriting] = useState(false);
  const [reason, setReason] = useKeptText(`act ${act.id}`);
  const { performerSupportTicketId: ticketId, performerSupportTicketNumber: number } = act;
  const { busy, running, send } = actions;

  const openTicket = (id: string) => navigation.navigate("SupportChat", { ticketId: id });
  const report = () =>
    send("report-error", { reason }, (answer) => {
      setWriting(false);
      setReason("");
      const opened = answer.performerSupportTicketId;
      if (opened && navigation.isFocused()) openTicket(opened);
    });

  if (ticketId) {
    return (
      <Button
        label={fill(texts.error_ticket, { number: number ?? "" })}
        variant="plain"
        onPress={() => openTicket(ticketId)}
      />
    );
  }
  if (isWriting) {
    return (
      <ReasonForm
        label={texts.error_reason}
        hint={texts.error_hint}
        sendLabel={texts.error_send}
        reason={reason}
        onChange={setReason}
        busy={busy}
        sending={running === "report-error"}
        onSend={report}
        onCancel={() => setWriting(false)}
      />
    );
  }
  return (
    <Button
      label={texts.report_error}
      variant="plain"
      disabled={busy}
      onPress={() => setWriting(true)}
    />
  );
}

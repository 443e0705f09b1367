import type { ServiceAct } from "@quorvel/contract/service-acts";
import { useState } from "react";
import { View } from "react-native";
import { fill } from "#/i18n/fill";
import { service_acts as texts } from "#/i18n/ru/service_acts";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Button } from "#/ui/kit/Button";
import { useKeptText } from "../../task/useKeptText";
import { ReasonForm } from "./ReasonForm";
import type { ActActions } from "./useActActions";

type Props = { act: ServiceAct; actions: ActActions };

/** Lets the customer accept the act that the performer has signed, or say what is wrong with it. */
export function ActAcceptance({ act, actions }: Props) {
  const [isWriting, setWriting] = useState(false);
  const [reason, setReason] = useKeptText(`act ${act.id}`);
  const { busy, running, send } = actions;

  const accept = () =>
    AppDialog.alert(texts.accept, texts.accept_consent, [
      { text: texts.cancel, style: "cancel" },
      {
        text: texts.accept,
        onPress: () => send("accept", { contentHash: act.contentHash, consent: true }),
      },
    ]);
  const contest = () =>
    send("contest", { reason }, ({ supportTicketNumber: number }) => {
      setWriting(false);
      setReason("");
      if (number) AppDialog.alert(texts.contested, fill(texts.contest_sent, { number }));
    });

  if (isWriting) {
    return (
      <ReasonForm
        label={texts.reason}
        hint={texts.reason_hint}
        sendLabel={texts.send_reason}
        reason={reason}
        onChange={setReason}
        busy={busy}
        sending={running === "contest"}
        onSend={contest}
        onCancel={() => setWriting(false)}
      />
    );
  }
  return (
    <View>
      <Button
        label={texts.accept}
        disabled={busy}
        loading={running === "accept"}
        onPress={accept}
      />
      <Button
        label={texts.decline}
        variant="plain"
        disabled={busy}
        onPress={() => setWriting(true)}
      />
    </View>
  );
}

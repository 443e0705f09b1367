import { isValidInn } from "@quorvel/contract/inn";
import { useState } from "react";
import { business_customer as texts } from "../../../../i18n/ru/business_customer";
import { create } from "../../../../i18n/ru/mode/customer/create";
import { Button } from "../../../../ui/kit/Button";
import { GateRow } from "../../../../ui/notices/GateRow";
import type { GatePlace } from "./gates";
import type { Connecting } from "./useConnecting";

type Props = { form: Connecting; lookupLabel: string; onGate: (place: GatePlace) => void };

/** Finds the business; then connects it, or leads to what it still lacks. */
export function ConnectBar({ form, lookupLabel, onGate }: Props) {
  const { actions, party, gate } = form;
  const { busy, running } = actions;
  // Nobody is scolded for what they haven't come to yet.
  const [hasAsked, setAsked] = useState(false);
  if (!party) {
    return (
      <Button
        label={running === "lookup" ? texts.lookup_busy : lookupLabel}
        disabled={busy || !isValidInn(form.inn)}
        onPress={form.find}
      />
    );
  }
  return (
    <>
      {gate && (
        <GateRow
          message={gate.message}
          arrow="arrow-right"
          isCalm={!hasAsked}
          hint={create.gate_hint_tap}
          onPress={() => {
            setAsked(true);
            onGate(gate.place);
          }}
          testID="business-gate"
        />
      )}
      <Button
        label={party.authority === "power_of_attorney" ? texts.send : texts.connect}
        disabled={busy || gate !== undefined}
        loading={running === "save"}
        onPress={form.connect}
      />
    </>
  );
}

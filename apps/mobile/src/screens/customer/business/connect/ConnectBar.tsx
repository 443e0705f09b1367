import type { BusinessPartyLookupResponse } from "@quorvel/contract/business";
import { useState } from "react";
import { business_customer as texts } from "#/i18n/ru/business_customer";
import { create } from "#/i18n/ru/mode/customer/create";
import { Button } from "#/ui/kit/Button";
import { GateRow } from "#/ui/notices/GateRow";
import type { GatePlace } from "./gates";
import type { Connecting } from "./useConnecting";

type Props = {
  form: Connecting;
  party: BusinessPartyLookupResponse;
  onGate: (place: GatePlace) => void;
};

/** Connects the business, or leads to what is still missing. */
export function ConnectBar({ form: { actions, gate, connect }, party, onGate }: Props) {
  // What is missing is shown as a warning only after the first tap.
  const [hasAsked, setAsked] = useState(false);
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
        disabled={actions.busy || gate !== undefined}
        loading={actions.running === "save"}
        onPress={connect}
      />
    </>
  );
}

import type { BusinessPartyLookupResponse } from "@quorvel/contract/business";
import { business_customer as texts } from "#/i18n/ru/business_customer";
import { isEmail } from "../email/address";

export type GatePlace = "authority" | "email" | "offer";
export type Gate = { place: GatePlace; message: string };

type Form = {
  authority: BusinessPartyLookupResponse["authority"];
  hasPaper: boolean;
  email: string;
  isEmailVerified: boolean;
  isFormerStated: boolean;
  isOfferAccepted: boolean;
  hasOffer: boolean;
};

/** The first thing that is missing before the business can be connected. */
export function firstGate(form: Form): Gate | undefined {
  const gates: [isMissing: boolean, place: GatePlace, message: string][] = [
    [form.authority === "identity_required", "authority", texts.gate_identity],
    [form.authority === "power_of_attorney" && !form.hasPaper, "authority", texts.gate_poa],
    [!isEmail(form.email), "email", texts.gate_email],
    [!form.isEmailVerified, "email", texts.gate_email_verify],
    [!form.isFormerStated, "offer", texts.gate_former],
    [!form.isOfferAccepted, "offer", texts.gate_offer],
    [!form.hasOffer, "offer", texts.gate_offer_loading],
  ];
  const found = gates.find(([isMissing]) => isMissing);
  return found && { place: found[1], message: found[2] };
}

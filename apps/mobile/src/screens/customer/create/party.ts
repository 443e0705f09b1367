import type { LegalEntityResponse } from "@quorvel/contract/business";
import type { CustomerPartyKind } from "@quorvel/contract/shared";

/** An entrepreneur says for each task whether it is for the business. */
export type PartyChoice = "ip" | "individual";

export type CustomerParty = {
  /** None until an entrepreneur has chosen. */
  kind: CustomerPartyKind | undefined;
  /** The business that the task is ordered for. */
  business: LegalEntityResponse | undefined;
};

export const approvedBusiness = (
  profile: LegalEntityResponse | null | undefined,
): LegalEntityResponse | undefined =>
  profile?.business.status === "approved" ? profile : undefined;

export function customerParty(
  approved: LegalEntityResponse | undefined,
  choice: PartyChoice | undefined,
): CustomerParty {
  if (!approved) return { kind: "individual", business: undefined };
  const kind = approved.business.kind === "org" ? "org" : choice;
  return { kind, business: kind === "individual" || !kind ? undefined : approved };
}

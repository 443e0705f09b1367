import { useAuthStore } from "#/session/session";

/** The legal notes that this customer has to see at once. The others are in a sheet. */
export function useDisclosures() {
  const told = useAuthStore(({ user }) => user?.disclosures);
  const chargesSavedCard = told?.storedCardChargeSavedCard ?? false;
  const renewsHold = told?.storedCardReauthorizeHold ?? false;
  return {
    operatorRole: told?.operatorRole ?? true,
    paymentHowItWorks: told?.paymentHowItWorks ?? true,
    fiscalReceipt: told?.fiscalReceipt ?? true,
    storedCard: told?.storedCard ?? false,
    /** What the sheets say about a stored card. */
    disclosuresSheet: { showStoredCard: chargesSavedCard || renewsHold },
    storedCardSheet: { showChargeSavedCard: chargesSavedCard, showHoldRenewal: renewsHold },
  };
}

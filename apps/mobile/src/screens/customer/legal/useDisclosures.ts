import { useAuthStore } from "#/session/session";

/** Which legal notes the server wants to stand open for this customer; the others hide in a sheet. */
export function useDisclosures() {
  const told = useAuthStore(({ user }) => user?.disclosures);
  const chargesSavedCard = told?.storedCardChargeSavedCard ?? false;
  const renewsHold = told?.storedCardReauthorizeHold ?? false;
  return {
    operatorRole: told?.operatorRole ?? true,
    paymentHowItWorks: told?.paymentHowItWorks ?? true,
    fiscalReceipt: told?.fiscalReceipt ?? true,
    storedCard: told?.storedCard ?? false,
    /** What the sheets say about a card that the bank keeps. */
    disclosuresSheet: { showStoredCard: chargesSavedCard || renewsHold },
    storedCardSheet: { showChargeSavedCard: chargesSavedCard, showHoldRenewal: renewsHold },
  };
}

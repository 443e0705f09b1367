import { useSbpBanks } from "#/api/sbpBanks";
import { self_employed } from "#/i18n/ru/mode/performer/self_employed";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";

/** Whether no bank for payouts is chosen. Also true if that can't be loaded. */
export function useLacksPayoutBank(): boolean {
  const { data, isPending } = useSbpBanks();
  return !isPending && !data?.selected;
}

/** Leads on to the bank for payouts once the tax status is confirmed. */
export function PayoutBankButton({ testID }: { testID: string }) {
  const { navigate } = useStack<PerformerStackParams>();
  return (
    <Button
      label={self_employed.go_payout_requisites}
      variant={useLacksPayoutBank() ? "primary" : "secondary"}
      onPress={() => navigate("PerformerPayoutRequisites")}
      testID={testID}
    />
  );
}

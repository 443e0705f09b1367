import { useSbpBanks } from "#/api/sbpBanks";
import { self_employed } from "#/i18n/ru/mode/performer/self_employed";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";

/** Whether no bank is chosen for payouts; true also when that couldn't be read. */
export function useLacksPayoutBank(): boolean {
  const { data, isPending } = useSbpBanks();
  return !isPending && !data?.selected;
}

/** After a proven tax status comes the bank, unless there is one. */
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

import { performerIpStatusKey } from "#/api/keys";
import { usePerformerIpState } from "#/api/performer";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { ip_status } from "#/i18n/ru/mode/performer/ip_status";
import { PerformerInnVerificationForm } from "#/screens/shared/tax/TaxVerificationScreen";
import { useAuthStore } from "#/session/session";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Loaded } from "#/ui/loaded/Loaded";
import { heldData } from "#/ui/loaded/reading";
import { RegisterEntry } from "./RegisterEntry";
import { useRegisterCheck } from "./useRegisterCheck";

/**
 * Whether the performer is in the register of entrepreneurs. While their taxpayer number isn't
 * verified, the form for that comes first.
 */
export function PerformerIpStatusScreen() {
  const state = usePerformerIpState();
  const isIdentified = useAuthStore(({ user }) => Boolean(user?.identityVerifiedAt));
  const entry = heldData(state);
  const check = useRegisterCheck(entry?.checkedAt);
  useOutdatedOnFocus(performerIpStatusKey);

  if (entry && !(isIdentified && entry.innOwnershipVerified)) {
    return <PerformerInnVerificationForm onResolved={check.run} />;
  }
  return (
    <InnerScreen
      title={entry?.checkedAt ? ip_status.title : "Проверка ИП"}
      backTestID="ip-status-back"
    >
      <Loaded query={state} failedText={apiErrorMessage(state.error)}>
        {(held) => <RegisterEntry entry={held} check={check} />}
      </Loaded>
    </InnerScreen>
  );
}

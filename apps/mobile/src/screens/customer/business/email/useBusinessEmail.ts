import { useState } from "react";
import { useBusinessEmailStatus } from "../../../../api/business";
import { serverNow } from "../../../../base/serverClock";
import { emailAddress, isVerifiedEmail } from "./address";

/**
 * The address for the closing documents. Until somebody types, it is what the marketplace has.
 * `contactEmail` is where they go already.
 */
export function useBusinessEmail(contactEmail?: string) {
  const status = useBusinessEmailStatus();
  const [openedAt] = useState(() => serverNow().getTime());
  const [typed, setTyped] = useState<string>();
  const { data: state } = status;
  const pending = state?.pending;
  // Another address was never confirmed, and its letter ran out long ago.
  const isGivenUp = contactEmail !== undefined && Date.parse(pending?.expiresAt ?? "") < openedAt;
  const known = (isGivenUp ? undefined : pending?.email) ?? contactEmail ?? state?.verifiedEmail;
  const email = typed ?? known ?? "";
  const address = emailAddress(email);
  return {
    status,
    address,
    isVerified: isVerifiedEmail(state, email),
    /** For `BusinessEmailVerification`. */
    field: {
      email,
      usedEmail: contactEmail === address ? undefined : contactEmail,
      onChange: setTyped,
      state,
      loading: status.isFetching,
      failed: status.isError,
      onRetry: () => void status.refetch(),
    },
  };
}

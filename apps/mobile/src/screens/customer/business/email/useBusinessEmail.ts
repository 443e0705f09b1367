import { useState } from "react";
import { useBusinessEmailStatus } from "#/api/business";
import { emailAddress, isVerifiedEmail } from "./address";

/**
 * The address for the closing documents. Until somebody types, it is what the marketplace has.
 * `contactEmail` is where they go already.
 */
export function useBusinessEmail(contactEmail?: string) {
  const status = useBusinessEmailStatus();
  const [typed, setTyped] = useState<string>();
  const { data: state } = status;
  // Also one whose letter has run out: whoever comes late with its code has to read why it fails.
  const email = typed ?? state?.pending?.email ?? contactEmail ?? state?.verifiedEmail ?? "";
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

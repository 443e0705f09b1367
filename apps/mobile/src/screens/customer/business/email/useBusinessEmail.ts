import { useState } from "react";
import { useBusinessEmailStatus } from "#/api/business";
import { emailAddress, isVerifiedEmail } from "./address";

/**
 * The address for the closing documents. Until the customer types, it is the one that the server
 * has. The documents go to `contactEmail` at present.
 */
export function useBusinessEmail(contactEmail?: string) {
  const status = useBusinessEmailStatus();
  const [typed, setTyped] = useState<string>();
  const { data: state } = status;
  // Also an address whose code has expired: a customer who enters it late has to see why it fails.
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

import { useState } from "react";
import { useBusinessEmailStatus } from "../../../../api/business";
import { emailAddress, isVerifiedEmail } from "./address";

/** The address for the closing documents. Until somebody types, it is what the marketplace has. */
export function useBusinessEmail(contactEmail?: string) {
  const status = useBusinessEmailStatus();
  const [typed, setTyped] = useState<string>();
  const { data: state } = status;
  const email = typed ?? state?.pending?.email ?? contactEmail ?? state?.verifiedEmail ?? "";
  return {
    status,
    address: emailAddress(email),
    isVerified: isVerifiedEmail(state, email),
    /** For `BusinessEmailVerification`. */
    field: {
      email,
      onChange: setTyped,
      state,
      loading: status.isFetching,
      failed: status.isError,
      onRetry: () => void status.refetch(),
    },
  };
}

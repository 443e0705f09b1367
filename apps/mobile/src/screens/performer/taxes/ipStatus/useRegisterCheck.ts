import { useState } from "react";
import { useCheckIpStatus } from "#/api/performer";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { ip_status } from "#/i18n/ru/mode/performer/ip_status";
import { useFormError } from "#/ui/form/useFormError";

/** Has the marketplace look into the register of entrepreneurs anew. `checkedAt`: when it last did. */
export function useRegisterCheck(checkedAt: string | null | undefined) {
  const { mutateAsync, isPending } = useCheckIpStatus();
  const { error, tell, clear } = useFormError(ip_status.title);
  const [before, setBefore] = useState(checkedAt);
  return {
    isPending,
    // A check whose answer got lost shows by what came of it.
    error: checkedAt === before ? error : null,
    /** Fails with its request: the passport form says why in its own words. */
    async run() {
      clear();
      setBefore(checkedAt);
      try {
        await mutateAsync({ forceFresh: true });
      } catch (failure) {
        tell(apiErrorMessage(failure));
        throw failure;
      }
    },
  };
}

export type RegisterCheck = ReturnType<typeof useRegisterCheck>;

import { useState } from "react";
import { useCheckIpStatus } from "#/api/performer";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { ip_status } from "#/i18n/ru/mode/performer/ip_status";
import { useFormError } from "#/ui/form/useFormError";

/** Checks the register of entrepreneurs again. `checkedAt`: the time of the last check. */
export function useRegisterCheck(checkedAt: string | null | undefined) {
  const { mutateAsync, isPending } = useCheckIpStatus();
  const { error, tell, clear } = useFormError(ip_status.title);
  const [before, setBefore] = useState(checkedAt);
  return {
    isPending,
    // A newer `checkedAt` shows that the check was done, though its answer got lost.
    error: checkedAt === before ? error : null,
    /** Throws when the request fails: the passport form has its own words for that. */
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

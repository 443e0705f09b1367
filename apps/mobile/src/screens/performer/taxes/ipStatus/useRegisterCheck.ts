import { useCheckIpStatus } from "../../../../api/performer";
import { apiErrorMessage } from "../../../../i18n/apiErrorMessage";
import { ip_status } from "../../../../i18n/ru/mode/performer/ip_status";
import { useFormError } from "../../../../ui/form/useFormError";

/** Has the marketplace look into the register of entrepreneurs anew. */
export function useRegisterCheck() {
  const { mutateAsync, isPending } = useCheckIpStatus();
  const { error, tell, clear } = useFormError(ip_status.title);
  return {
    isPending,
    error,
    /** Fails with its request: the passport form says why in its own words. */
    async run() {
      clear();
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

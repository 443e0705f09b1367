import { ApiError } from "#/base/errors";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { support } from "#/i18n/ru/support";
import { useFormError } from "#/ui/form/useFormError";

/** One line with the last failure. The next try clears it. */
export function useErrorLine() {
  const { error, tell, clear } = useFormError(support.list.title);
  return {
    text: error,
    say: tell,
    clear,
    /** Shows the server's own text for a refusal, and `otherwise` for any other failure. */
    async attempt(work: () => Promise<unknown>, otherwise: string) {
      clear();
      try {
        await work();
      } catch (failure) {
        tell(failure instanceof ApiError ? apiErrorMessage(failure) : otherwise);
      }
    },
  };
}

export type ErrorLine = ReturnType<typeof useErrorLine>;

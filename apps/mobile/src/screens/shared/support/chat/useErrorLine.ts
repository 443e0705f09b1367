import { ApiError } from "#/base/errors";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { support } from "#/i18n/ru/support";
import { useFormError } from "#/ui/form/useFormError";

/** One line tells of the last thing that didn't work; the next try clears it. */
export function useErrorLine() {
  const { error, tell, clear } = useFormError(support.list.title);
  return {
    text: error,
    say: tell,
    clear,
    /** The server's refusal is told in its own words, anything else in the given ones. */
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

import { useState } from "react";
import { ApiError } from "../../../../base/errors";
import { apiErrorMessage } from "../../../../i18n/apiErrorMessage";

/** One line tells of the last thing that didn't work; the next try clears it. */
export function useErrorLine() {
  const [text, setText] = useState<string>();
  return {
    text,
    say: setText,
    clear: () => setText(undefined),
    /** The server's refusal is told in its own words, anything else in the given ones. */
    async attempt(work: () => Promise<unknown>, otherwise: string) {
      setText(undefined);
      try {
        await work();
      } catch (failure) {
        setText(failure instanceof ApiError ? apiErrorMessage(failure) : otherwise);
      }
    },
  };
}

export type ErrorLine = ReturnType<typeof useErrorLine>;

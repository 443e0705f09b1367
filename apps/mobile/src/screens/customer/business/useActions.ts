import { useState } from "react";
import { apiErrorMessage } from "../../../i18n/apiErrorMessage";
import { business_customer } from "../../../i18n/ru/business_customer";
import { useOneRun } from "../../../ui/form/useOneRun";
import { useTellAway } from "../../../ui/form/useTellAway";

/**
 * What a person does on a screen, one thing at a time. `state` names what the server holds: once it has
 * changed, a failure of before is forgotten. Mostly the answer alone was lost.
 */
export function useActions<Name extends string>(state = "") {
  const tellAway = useTellAway();
  const { busy, run } = useOneRun();
  const [running, setRunning] = useState<Name>();
  const [failure, setFailure] = useState<{ text: string; state: string }>();
  const begin =
    (isChange: boolean) =>
    (name: Name, action: () => Promise<unknown>, textOf = apiErrorMessage): void =>
      run(async () => {
        setRunning(name);
        setFailure(undefined);
        await action().catch((reason: unknown) => {
          const text = textOf(reason);
          setFailure({ text, state });
          if (isChange) tellAway(business_customer.title, text);
        });
      });
  return {
    busy,
    running: busy ? running : undefined,
    error: failure?.state === state ? failure.text : undefined,
    /** Changes something: whoever has gone on hears of a failure, too. */
    change: begin(true),
    /** Means nothing any more once the screen is left. */
    prepare: begin(false),
  };
}

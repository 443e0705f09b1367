import { useState } from "react";
import { apiErrorMessage } from "../../i18n/apiErrorMessage";
import { useOneRun } from "./useOneRun";
import { useTellAway } from "./useTellAway";

type Failure<Name> = { title: string; text: string; error: unknown; of: Name; trace: unknown };

/**
 * What a person does on a screen, one thing at a time. `traceOf` gives what the server holds of an
 * action: once that has changed, a failure of before is forgotten. Mostly the answer alone was lost.
 */
export function useActions<Name extends string>(
  titleOf: (name: Name) => string,
  traceOf: (name: Name) => unknown = () => undefined,
) {
  const tellAway = useTellAway();
  const { busy, run } = useOneRun();
  const [running, setRunning] = useState<Name>();
  const [failure, setFailure] = useState<Failure<Name>>();
  const begin =
    (isChange: boolean) =>
    (name: Name, action: () => Promise<unknown>, textOf = apiErrorMessage): void =>
      run(async () => {
        setRunning(name);
        setFailure(undefined);
        await action().catch((error: unknown) => {
          const [title, text] = [titleOf(name), textOf(error)];
          setFailure({ title, text, error, of: name, trace: traceOf(name) });
          if (isChange) tellAway(title, text);
        });
      });
  // For good: what has changed may come to look as it did before.
  if (failure && traceOf(failure.of) !== failure.trace) setFailure(undefined);
  return {
    busy,
    running: busy ? running : undefined,
    failure,
    forgetFailure: () => setFailure(undefined),
    /** Changes something: whoever has gone on hears of a failure, too. */
    change: begin(true),
    /** Means nothing any more once the screen is left. */
    prepare: begin(false),
  };
}

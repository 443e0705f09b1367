import { useState } from "react";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { useOneRun } from "./useOneRun";
import { useTellAway } from "./useTellAway";

type Failure<Name> = { title: string; text: string; error: unknown; of: Name; trace: unknown };

/**
 * Runs a screen's actions one at a time, and holds the last failure. `traceOf` gives what the
 * server holds of an action: when that changes, the action was done after all (mostly only the
 * answer was lost), and its failure is forgotten.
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
  // Clear the state instead of hiding the failure: the traces may become equal again.
  if (failure && traceOf(failure.of) !== failure.trace) setFailure(undefined);
  return {
    busy,
    running: busy ? running : undefined,
    failure,
    forgetFailure: () => setFailure(undefined),
    /** For changes: a failure is told also after the user has left the screen. */
    change: begin(true),
    /** For preparations: a failure matters only on the screen itself. */
    prepare: begin(false),
  };
}

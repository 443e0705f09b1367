import { useEffect, useEffectEvent, useState } from "react";

type Search = {
  /** True for a second try: a stored copy may be damaged and has to be downloaded again. */
  isAgain: boolean;
  /** The viewer has closed, or a new search has begun. */
  left: AbortSignal;
};

type State = { attempt: number; file?: string; failed?: boolean };

/** Gets a document as a file on this device ("file://…") by `find`, and tells when that fails. */
export function useFoundFile(find: (search: Search) => Promise<string>) {
  const [attempt, setAttempt] = useState(0);
  const [state, setState] = useState<State>({ attempt });

  const search = useEffectEvent(find);
  useEffect(() => {
    const leaving = new AbortController();
    const { signal: left } = leaving;
    search({ isAgain: attempt > 0, left }).then(
      (file) => left.aborted || setState({ attempt, file }),
      () => left.aborted || setState({ attempt, failed: true }),
    );
    return () => leaving.abort();
  }, [attempt]);

  const { file, failed = false }: Partial<State> = state.attempt === attempt ? state : {};
  return {
    file,
    failed,
    onFailed: () => setState({ attempt, failed: true }),
    retry: () => setAttempt(attempt + 1),
  };
}

export type FoundFile = ReturnType<typeof useFoundFile>;

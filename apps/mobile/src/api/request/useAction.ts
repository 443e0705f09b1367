import { type QueryKey, useMutation, useQueryClient } from "@tanstack/react-query";
import { refresh } from "./refresh";
import { mayBeOutdated } from "./unanswered";

type Outdated<Input, Output> =
  readonly QueryKey[] | ((output: Output | undefined, input: Input) => readonly QueryKey[]);

/**
 * A change on the server, and the query keys that it makes outdated. They are read again also after
 * a conflict (somebody else was quicker), and when there was no answer or the server had trouble:
 * the change may have been made all the same.
 */
export function useAction<Output, Input = void>(
  send: (input: Input) => Promise<Output>,
  outdated: Outdated<Input, Output> = [],
) {
  const cache = useQueryClient();
  const refreshAfter = (output: Output | undefined, input: Input) =>
    refresh(cache, typeof outdated === "function" ? outdated(output, input) : outdated);
  return useMutation({
    mutationFn: (input: Input) => send(input),
    onSuccess: refreshAfter,
    onError: (error, input) => {
      if (mayBeOutdated(error)) refreshAfter(undefined, input);
    },
  });
}

/**
 * A change on the server whose answer is the new content of a query. Changes of one query go one
 * after the other, and a read that a change has overtaken is dropped: it would put the old content
 * back.
 */
export function useReplacement<State, Input = void>(
  queryKey: QueryKey,
  send: (input: Input) => Promise<State>,
  outdated: readonly QueryKey[] = [],
) {
  const cache = useQueryClient();
  return useMutation({
    scope: { id: JSON.stringify(queryKey) },
    mutationFn: (input: Input) => send(input),
    onSuccess: async (state) => {
      await cache.cancelQueries({ queryKey, exact: true });
      cache.setQueryData(queryKey, state);
      refresh(cache, outdated);
    },
    onError: (error) => {
      if (mayBeOutdated(error)) refresh(cache, [queryKey, ...outdated]);
    },
  });
}

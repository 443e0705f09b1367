import { expect, it } from "vitest";
import { NetworkError } from "./errors";
import { withTimeLimit } from "./timeLimit";

const signals: AbortSignal[] = [];
const silence = (signal: AbortSignal) => {
  signals.push(signal);
  return new Promise<string>(() => {});
};

it("gives up on an answer that never settles, at the limit or with its caller", async () => {
  await expect(withTimeLimit(10, silence)).rejects.toThrow(NetworkError);

  const caller = new AbortController();
  const request = withTimeLimit(60_000, silence, caller.signal);
  caller.abort();
  await expect(request).rejects.toThrow(NetworkError);
  await expect(withTimeLimit(60_000, silence, caller.signal)).rejects.toThrow(NetworkError);
  // The requests themselves end too.
  expect(signals.map(({ aborted }) => aborted)).toEqual([true, true, true]);
});

import { expect, it } from "vitest";
import { NetworkError } from "../api/errors";
import { withTimeLimit } from "./timeLimit";

const silence = () => new Promise<string>(() => {});

it("gives up on an answer that never settles, at the limit or with its caller", async () => {
  await expect(withTimeLimit(10, silence)).rejects.toThrow(NetworkError);

  const caller = new AbortController();
  const request = withTimeLimit(60_000, silence, caller.signal);
  caller.abort();
  await expect(request).rejects.toThrow(NetworkError);
  await expect(withTimeLimit(60_000, silence, caller.signal)).rejects.toThrow(NetworkError);
});

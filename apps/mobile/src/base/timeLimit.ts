import { NetworkError } from "./errors";

/** Sends a request that is broken off after this time, or as soon as its caller gives up. */
export async function withTimeLimit<Answer>(
  milliseconds: number,
  send: (signal: AbortSignal) => Promise<Answer>,
  caller?: AbortSignal,
): Promise<Answer> {
  const controller = new AbortController();
  let giveUp = (_error: NetworkError) => {};
  // On iOS an answer that breaks off after its first lines never settles by itself.
  const brokenOff = new Promise<never>((_resolve, reject) => {
    giveUp = reject;
  });
  const abort = () => {
    controller.abort();
    giveUp(new NetworkError());
  };
  const timer = setTimeout(abort, milliseconds);
  if (caller?.aborted) abort();
  else caller?.addEventListener("abort", abort, { once: true });
  try {
    return await Promise.race([send(controller.signal), brokenOff]);
  } finally {
    clearTimeout(timer);
    caller?.removeEventListener("abort", abort);
  }
}

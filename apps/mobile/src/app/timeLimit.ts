/** Sends a request that is broken off after this time, or as soon as its caller gives up. */
export async function withTimeLimit<Answer>(
  milliseconds: number,
  send: (signal: AbortSignal) => Promise<Answer>,
  caller?: AbortSignal,
): Promise<Answer> {
  const controller = new AbortController();
  const abort = () => controller.abort();
  const timer = setTimeout(abort, milliseconds);
  if (caller?.aborted) abort();
  else caller?.addEventListener("abort", abort, { once: true });
  try {
    return await send(controller.signal);
  } finally {
    clearTimeout(timer);
    caller?.removeEventListener("abort", abort);
  }
}

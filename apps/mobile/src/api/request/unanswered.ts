import { ApiError, NetworkError, SenderGoneError } from "#/base/errors";

/* After a failed request to change something: without an answer, the change may have been made. */

/** Whether the cached data may be out of date after this failure. */
export const mayBeOutdated = (error: unknown): boolean =>
  error instanceof NetworkError ||
  (error instanceof ApiError && (error.status === 409 || error.status >= 500));

/** Whether the server has refused the change. After a 5xx nobody knows if it was made. */
export const isAnswered = (failure: unknown): boolean =>
  failure instanceof ApiError && failure.status < 500;

/**
 * For a change that failed, maybe only because its answer got lost: `look` reads what holds now and
 * gives what the change has come to, or undefined when it wasn't made.
 */
export async function orWhatHolds<Outcome>(
  failure: unknown,
  look: () => Promise<Outcome | undefined>,
): Promise<Outcome> {
  if (isAnswered(failure)) throw failure;
  return readOutcome(failure, look);
}

/**
 * The same for a change that the server makes only once. It also looks after a 409: the server may
 * refuse the change because an earlier tap or another phone has made it.
 */
export const orTakenBefore = <Outcome>(
  failure: unknown,
  look: () => Promise<Outcome | undefined>,
): Promise<Outcome> =>
  failure instanceof ApiError && failure.status === 409
    ? readOutcome(failure, look)
    : orWhatHolds(failure, look);

async function readOutcome<Outcome>(
  failure: unknown,
  look: () => Promise<Outcome | undefined>,
): Promise<Outcome> {
  // With SenderGoneError somebody else is signed in by now, and the change wasn't theirs.
  if (failure instanceof SenderGoneError) throw failure;
  const outcome = await look().catch((error) => {
    if (error instanceof SenderGoneError) throw error;
  });
  if (outcome === undefined) throw failure;
  return outcome;
}

/** After this long without an answer the user is told, and doesn't wait for a second try. */
export const PATIENCE_MS = 5_000;

/**
 * The time limit of what waits on the phone when nobody answers. Below ground many a line is neither
 * there nor gone, and the user stands before a spinner until the request is given up.
 */
export const SENT_LATER_TIMEOUT_MS = 10_000;

/**
 * Repeats a change once, at once, when it got no answer: mostly only the answer was lost. Use it
 * for requests that may safely arrive twice: those with an idempotency key, or those that set a
 * value.
 */
export async function askTwice<Answer>(send: () => Promise<Answer>): Promise<Answer> {
  const began = Date.now();
  try {
    return await send();
  } catch (failure) {
    const isOver = isAnswered(failure) || failure instanceof SenderGoneError;
    if (isOver || Date.now() - began > PATIENCE_MS) throw failure;
    return send();
  }
}

import type { Schema } from "@quorvel/contract/common";
import { useRef } from "react";
import { randomUuid } from "../../platform/system/uuid";
import { postAs } from "./requests";
import { askTwice, isAnswered, orWhatHolds } from "./unanswered";

/**
 * Sends a wish under one key until it gets an answer: whoever repeats what got none must not have it
 * done twice. After `lifeMs` it is meant anew: what was done by then is of no use any more.
 */
export function useSendOnce(lifeMs = Number.POSITIVE_INFINITY) {
  const unanswered = useRef<{ wish: string; key: string; since: number } | null>(null);
  return async <Answer>(
    wish: unknown,
    send: (idempotencyKey: string) => Promise<Answer>,
  ): Promise<Answer> => {
    const text = JSON.stringify(wish);
    const now = Date.now();
    const earlier = unanswered.current;
    const isSame = earlier?.wish === text && now - earlier.since <= lifeMs;
    const own = isSame ? earlier : { wish: text, key: randomUuid(), since: now };
    unanswered.current = own;
    // Another wish may have overtaken this one, and still needs its key.
    const forget = () => {
      if (unanswered.current === own) unanswered.current = null;
    };
    try {
      const answer = await send(own.key);
      forget();
      return answer;
    } catch (error) {
      if (isAnswered(error)) forget();
      throw error;
    }
  };
}

/**
 * The same for a single request. Nobody hears of a failure when only the first answer was lost, or
 * when `look` finds that it was done.
 */
export function usePostOnce() {
  const sendOnce = useSendOnce();
  return <Answer>(
    answer: Schema<Answer>,
    address: string,
    body: unknown,
    look: () => Promise<Answer | undefined> = async () => undefined,
  ): Promise<Answer> =>
    sendOnce([address, body], (idempotencyKey) =>
      askTwice(() => postAs(answer, address, body, { idempotencyKey })).catch((failure) =>
        orWhatHolds(failure, look),
      ),
    );
}

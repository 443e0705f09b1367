import type { Schema } from "@quorvel/contract/common";
import { useRef } from "react";
import { randomUuid } from "#/platform/system/uuid";
import { postAs } from "./requests";
import { askTwice, isAnswered, orWhatHolds } from "./unanswered";

/**
 * Keeps one idempotency key for a request until the server answers, so that a second tap can't do
 * it twice. `wish` is what the user asks for; another wish gets another key. After `lifeMs` the
 * same wish gets a new key, too: a sign-in code, for example, has expired by then.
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
    // Another wish may have been sent meanwhile: its key stays.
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
 * The same for a single POST. When its answer got lost, it is tried once more, and then `look`
 * reads whether it was done.
 */
export function usePostOnce() {
  const sendOnce = useSendOnce();
  return <Answer, Found = Answer>(
    answer: Schema<Answer>,
    address: string,
    body: unknown,
    look: () => Promise<Found | undefined> = async () => undefined,
  ): Promise<Answer | Found> =>
    sendOnce([address, body], (idempotencyKey) =>
      askTwice(() => postAs(answer, address, body, { idempotencyKey })).catch(
        (failure): Promise<Answer | Found> => orWhatHolds(failure, look),
      ),
    );
}

import { useRef } from "react";
import { ApiError } from "../base/errors";
import { randomUuid } from "../platform/system/uuid";
import { openLine } from "./line";

/**
 * Sends a wish under one key until it gets an answer: whoever repeats what got none must not have it
 * done twice.
 */
export function useSendOnce() {
  const unanswered = useRef<{ wish: string; key: string } | null>(null);
  return async <Answer>(
    wish: unknown,
    send: (idempotencyKey: string) => Promise<Answer>,
  ): Promise<Answer> => {
    const text = JSON.stringify(wish);
    if (unanswered.current?.wish !== text) unanswered.current = { wish: text, key: randomUuid() };
    const line = openLine();
    try {
      const answer = await send(unanswered.current.key);
      unanswered.current = null;
      // Whoever has signed in meanwhile must not see it.
      line.check();
      return answer;
    } catch (error) {
      if (error instanceof ApiError && error.status < 500) unanswered.current = null;
      throw error;
    }
  };
}

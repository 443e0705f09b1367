import { useRef } from "react";
import { randomUuid } from "../../../platform/system/uuid";

/**
 * Names each thing that is sent. Pressed again after a lost answer, the same thing keeps its name
 * and arrives once; a changed one is another, or the server would answer for the first.
 */
export function useTryKey() {
  const last = useRef({ content: "", idempotencyKey: "" });
  return {
    keyOf(body: object): string {
      const content = JSON.stringify(body);
      if (last.current.content !== content) {
        last.current = { content, idempotencyKey: randomUuid() };
      }
      return last.current.idempotencyKey;
    },
    /** It has arrived: the same words again are meant. */
    forget() {
      last.current = { content: "", idempotencyKey: "" };
    },
  };
}

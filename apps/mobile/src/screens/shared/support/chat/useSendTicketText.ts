import { useRef, useState } from "react";
import type { useSendTicketMessage } from "../../../../api/support";
import { randomUuid } from "../../../../platform/system/uuid";

/** What is written to support, kept until it has arrived. */
export function useSendTicketText({ mutateAsync }: ReturnType<typeof useSendTicketMessage>) {
  const [text, setText] = useState("");
  const attempt = useRef({ text: "", idempotencyKey: "" });

  /** Fails when the text didn't get through. */
  const send = async () => {
    const sent = text.trim();
    if (sent === "") return;
    // The same text tried again arrives once; a changed one is another message.
    if (attempt.current.text !== sent) {
      attempt.current = { text: sent, idempotencyKey: randomUuid() };
    }
    const { idempotencyKey } = attempt.current;
    await mutateAsync({ body: { kind: "text", text: sent }, idempotencyKey });
    attempt.current = { text: "", idempotencyKey: "" };
    // What was typed meanwhile stays.
    setText((typed) => (typed.startsWith(text) ? typed.slice(text.length).trimStart() : typed));
  };
  return { text, setText, send };
}

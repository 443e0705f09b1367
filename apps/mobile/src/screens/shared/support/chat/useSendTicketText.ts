import { useState } from "react";
import type { useSendTicketMessage } from "../../../../api/support";
import { useTryKey } from "../useTryKey";

/** What is written to support, kept until it has arrived. */
export function useSendTicketText({ mutateAsync }: ReturnType<typeof useSendTicketMessage>) {
  const [text, setText] = useState("");
  const { keyOf, forget } = useTryKey();

  /** Fails when the text didn't get through. */
  const send = async () => {
    const sent = text.trim();
    if (sent === "") return;
    const body = { kind: "text", text: sent } as const;
    await mutateAsync({ body, idempotencyKey: keyOf(body) });
    forget();
    // What was typed meanwhile stays.
    setText((typed) => (typed.startsWith(text) ? typed.slice(text.length).trimStart() : typed));
  };
  return { text, setText, send };
}

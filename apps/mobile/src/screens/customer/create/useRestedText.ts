import { useEffect, useState } from "react";

/** What was typed, once the typing has rested: not every letter is worth a question. */
export function useRestedText(text: string, restMs = 350): string {
  const [rested, setRested] = useState(text);
  useEffect(() => {
    const timer = setTimeout(() => setRested(text), restMs);
    return () => clearTimeout(timer);
  }, [text, restMs]);
  return rested;
}

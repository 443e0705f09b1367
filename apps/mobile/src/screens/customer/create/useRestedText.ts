import { useEffect, useState } from "react";

/** The text as it is after a pause in typing, so that not every letter is sent to the server. */
export function useRestedText(text: string, restMs = 350): string {
  const [rested, setRested] = useState(text);
  useEffect(() => {
    const timer = setTimeout(() => setRested(text), restMs);
    return () => clearTimeout(timer);
  }, [text, restMs]);
  return rested;
}

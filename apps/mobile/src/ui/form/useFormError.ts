import { useState } from "react";
import { useTellAway } from "./useTellAway";

/** What a form says of its failure, also to somebody who has left it. */
export function useFormError(title: string) {
  const tellAway = useTellAway();
  const [error, setError] = useState<string | null>(null);
  const tell = (text: string) => {
    setError(text);
    tellAway(title, text);
  };
  return { error, tell, clear: () => setError(null) };
}

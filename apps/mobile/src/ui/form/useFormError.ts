import { useState } from "react";
import { useTellAway } from "./useTellAway";

/** A form's error message. A user who has left the form gets it in a dialog. */
export function useFormError(title: string) {
  const tellAway = useTellAway();
  const [error, setError] = useState<string | null>(null);
  const tell = (text: string) => {
    setError(text);
    tellAway(title, text);
  };
  return { error, tell, clear: () => setError(null) };
}

import { useState } from "react";

export const LONGEST_TOOL = 120;
const MOST_TOOLS = 40;

/** The tools that a performer names one by one. */
export function useTools() {
  const [names, setNames] = useState<string[]>([]);
  const [typed, setTyped] = useState("");
  const name = typed.trim();
  const canAdd = name !== "" && names.length < MOST_TOOLS;
  return {
    names,
    typed,
    type: setTyped,
    canAdd,
    /** Adds the typed tool to the list, and returns the list. */
    add: (): string[] => {
      if (!canAdd) return names;
      const all = [...names, name];
      setNames(all);
      setTyped("");
      return all;
    },
    remove: (at: number) => setNames(names.filter((_, index) => index !== at)),
  };
}

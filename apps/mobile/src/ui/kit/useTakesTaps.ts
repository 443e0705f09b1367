import { useEffect, useState } from "react";

const deafMs = 300;

/**
 * Turns true a moment after something has opened: a quick second tap on what opened it isn't meant for
 * it. What opens by itself adds the time that it takes to come into view.
 */
export function useTakesTaps(comingMs = 0): boolean {
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setOver(true), comingMs + deafMs);
    return () => clearTimeout(timer);
  }, [comingMs]);
  return isOver;
}

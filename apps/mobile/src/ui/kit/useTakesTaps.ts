import { useEffect, useState } from "react";

const deafMs = 300;

/** Turns true a moment after something has opened: a quick second tap on what opened it isn't meant for it. */
export function useTakesTaps(): boolean {
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setOver(true), deafMs);
    return () => clearTimeout(timer);
  }, []);
  return isOver;
}

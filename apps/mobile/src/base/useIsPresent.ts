import { useEffect, useRef } from "react";

/** Gives a function that tells at any later time whether the component is still mounted. */
export function useIsPresent(): () => boolean {
  const present = useRef(false);
  useEffect(() => {
    present.current = true;
    return () => {
      present.current = false;
    };
  }, []);
  return () => present.current;
}

import { useEffect, useRef } from "react";

/** Tells later on whether the component is still there. */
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

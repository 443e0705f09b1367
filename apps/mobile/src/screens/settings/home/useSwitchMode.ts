import type { DefaultMode } from "@quorvel/contract/account";
import { useRef } from "react";
import { useUpdateSettings } from "../../../api/account";

/** The navigator leaves for the new mode's home as soon as the server has agreed. */
export function useSwitchMode() {
  const { mutate, isPending, variables } = useUpdateSettings();
  const isBusy = useRef(false);
  return {
    /** The mode that is on its way. */
    next: isPending ? variables.defaultMode : undefined,
    isPending,
    switchTo(defaultMode: DefaultMode) {
      // A second press may come before the pending state has reached the screen.
      if (isBusy.current) return;
      isBusy.current = true;
      mutate(
        { defaultMode },
        {
          onSettled: () => {
            isBusy.current = false;
          },
        },
      );
    },
  };
}

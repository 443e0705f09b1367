import type { System } from "./system.types";

/** The preview shows what an Android phone shows. */
export const system: System = {
  os: "android",
  androidApiLevel: 0,
  vibrate: (milliseconds) => {
    // Browsers report a vibration before the first touch as an error on the console.
    if (navigator.userActivation?.hasBeenActive) navigator.vibrate?.(milliseconds);
  },
  longToast: () => {},
};

import type { KeyboardEvent } from "react";
import type { PressKey } from "./pressKey.types";

export const pressKey: PressKey = (key, press) => ({
  tabIndex: 0,
  onKeyDown(event: KeyboardEvent) {
    if (event.key !== key || event.repeat) return;
    // The space bar would scroll the page.
    event.preventDefault();
    press();
  },
});

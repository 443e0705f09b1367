import type { KeyboardEvent } from "react";
import type { HoldKey } from "./holdKey.types";

export const holdKey: HoldKey = ({ onDown, onUp }) => ({
  tabIndex: 0,
  onKeyDown(event: KeyboardEvent) {
    if (event.key !== " ") return;
    event.preventDefault();
    if (!event.repeat) onDown();
  },
  onKeyUp: (event: KeyboardEvent) => event.key === " " && onUp(),
  onBlur: onUp,
});

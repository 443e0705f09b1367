import type { OtherWindows } from "./otherWindows.types";

export const otherWindows: OtherWindows = {
  runAlone: (_task, run) => run(),
  onChange: () => () => {},
};

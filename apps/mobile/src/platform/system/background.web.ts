import type { Background } from "./background.types";

/** A closed page does not run. */
export const background: Background = {
  configure: async () => {},
  finish: () => {},
};

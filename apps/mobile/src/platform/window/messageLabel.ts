import type { MessageLabel } from "./messageLabel.types";

/** A text is one stop on the way through a chat. What can be pressed has to stay a stop of its own. */
export const messageLabel: MessageLabel = (author, words) =>
  words === null ? {} : { accessible: true, "aria-label": `${author}: ${words}` };

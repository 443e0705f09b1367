import type { MessageLabel } from "./messageLabel.types";

/** A screen reader stops once at a text message. Controls in a message stay stops of their own. */
export const messageLabel: MessageLabel = (author, words) =>
  words === null ? {} : { accessible: true, "aria-label": `${author}: ${words}` };

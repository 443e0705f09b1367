import type { MessageLabel } from "./messageLabel.types";

export const messageLabel: MessageLabel = (author) => ({ role: "group", "aria-label": author });

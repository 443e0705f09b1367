import type { ViewProps } from "react-native";

/** Names the author of a chat's message to screen readers. `words` is null when it isn't a text. */
export type MessageLabel = (author: string, words: string | null) => ViewProps;

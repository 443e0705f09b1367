import { useEffect } from "react";
import { announce } from "./announce";

/** iOS has no live regions: this reads a text out when it appears and when it changes. */
export function useAnnouncement(text: unknown): void {
  useEffect(() => {
    if (typeof text === "string" && text !== "") announce(text);
  }, [text]);
}

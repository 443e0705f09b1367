import { useEffect } from "react";
import { AccessibilityInfo } from "react-native";

/** iOS has no live regions: this reads a text out when it comes and when it changes. */
export function useAnnouncement(text: unknown): void {
  useEffect(() => {
    if (typeof text !== "string" || text === "") return;
    AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
  }, [text]);
}

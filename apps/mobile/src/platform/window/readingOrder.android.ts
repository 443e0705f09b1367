import { useEffect, useState } from "react";
import { AccessibilityInfo } from "react-native";
import type { UseReadingOrder } from "./readingOrder.types";

export const useReadingOrder: UseReadingOrder = () => {
  const [isTalkBackOn, setTalkBackOn] = useState(false);
  useEffect(() => {
    void AccessibilityInfo.isScreenReaderEnabled().then(setTalkBackOn);
    const changes = AccessibilityInfo.addEventListener("screenReaderChanged", setTalkBackOn);
    return () => changes.remove();
  }, []);
  return isTalkBackOn;
};

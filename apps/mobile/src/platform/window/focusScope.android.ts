import { type RefObject, useEffect } from "react";
import { AccessibilityInfo, type ReactNativeElement, type View } from "react-native";

/** Android's screen reader reads a whole window, so this hides what lies beside the layer. */
export function useFocusScope(scope: RefObject<View | null>, layer = scope): void {
  useEffect(() => {
    const own = layer.current as unknown as ReactNativeElement | null;
    let hidden: ReactNativeElement[] = [];
    let isOver = false;
    // Only for a screen reader, because hiding makes Android rebuild the screen's views.
    void AccessibilityInfo.isScreenReaderEnabled().then((isOn) => {
      if (!isOn || isOver) return;
      const all = [...(own?.parentElement?.children ?? [])] as ReactNativeElement[];
      hidden = all.filter((element) => element !== own);
      for (const element of hidden) {
        element.setNativeProps({ importantForAccessibility: "no-hide-descendants" });
      }
    });
    return () => {
      isOver = true;
      for (const element of hidden) {
        element.setNativeProps({ importantForAccessibility: "auto" });
      }
    };
  }, [layer]);
}

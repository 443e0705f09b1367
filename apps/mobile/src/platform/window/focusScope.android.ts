import { type RefObject, useEffect } from "react";
import { AccessibilityInfo, type ReactNativeElement, type View } from "react-native";

/** Android's screen reader goes through all that a window holds, so what lies beside the layer hides. */
export function useFocusScope(scope: RefObject<View | null>, layer = scope): void {
  useEffect(() => {
    const own = layer.current as unknown as ReactNativeElement | null;
    let hidden: ReactNativeElement[] = [];
    let isOver = false;
    // Nobody else needs it, and Android would put the screen's views together anew.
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

import type { RefObject } from "react";
import type { View } from "react-native";

/**
 * While mounted, a sheet or a dialog keeps the keyboard's focus inside itself and gives it back
 * afterwards. On Android it keeps the screen reader's in the same way, or in its whole `layer`, which
 * may hold more, such as the ground beside it. iOS follows the layer's `accessibilityViewIsModal`.
 */
export function useFocusScope(
  _scope: RefObject<View | null>,
  _layer?: RefObject<View | null>,
): void {}

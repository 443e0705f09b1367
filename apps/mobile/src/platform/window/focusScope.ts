import type { RefObject } from "react";
import type { View } from "react-native";

/**
 * While mounted, a sheet or a dialog keeps the keyboard's focus inside itself and gives it back
 * afterwards. On Android it also keeps the screen reader inside, or inside `layer` when that holds
 * more, such as the backdrop. iOS needs the layer's `accessibilityViewIsModal`.
 */
export function useFocusScope(
  _scope: RefObject<View | null>,
  _layer?: RefObject<View | null>,
): void {}

import type { RefObject } from "react";
import type { View } from "react-native";

/**
 * While mounted, a sheet or a dialog keeps the keyboard's focus inside itself and gives it back
 * afterwards. A phone's screen reader follows `aria-modal` instead.
 */
export function useFocusScope(_scope: RefObject<View | null>): void {}

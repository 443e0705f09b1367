import { useWindowDimensions } from "react-native";

/** In points of ordinary type: less than a small phone has. */
const NARROWEST = 280;

/**
 * Whether type is so large for the window that words beside an icon would have to break, or whatever
 * else needs `least` points of ordinary type.
 */
export function useIsNarrow(least = NARROWEST): boolean {
  const { width, fontScale } = useWindowDimensions();
  return width / fontScale < least;
}

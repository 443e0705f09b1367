import { useWindowDimensions } from "react-native";

/** In points at normal type size. Even a small phone is wider. */
const NARROWEST = 280;

/**
 * Whether large type leaves too little width: for words beside an icon, or for content that needs
 * `least` points at normal type size.
 */
export function useIsNarrow(least = NARROWEST): boolean {
  const { width, fontScale } = useWindowDimensions();
  return width / fontScale < least;
}

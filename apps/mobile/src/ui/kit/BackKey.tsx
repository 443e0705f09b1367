import { useBackKey } from "./useBackKey";

/** For a page inside a screen: the phone's back key does the same as the page's back arrow. */
export function BackKey({ onPress }: { onPress: () => void }) {
  useBackKey(onPress);
  return null;
}

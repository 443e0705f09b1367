import { useBackKey } from "./useBackKey";

/** On a page within a screen: the phone's own back key goes where the page's arrow leads. */
export function BackKey({ onPress }: { onPress: () => void }) {
  useBackKey(onPress);
  return null;
}

import { type RefObject, useEffect, useRef } from "react";
import { discardProofPhotos } from "./proofPhoto";

/**
 * Deletes the photos that a form still holds when the user leaves the screen. If they are being
 * saved at that moment, waits until that is done.
 */
export function useLeftPhotos(held: readonly string[], latestRun: RefObject<Promise<unknown>>) {
  const photos = useRef(held);
  useEffect(() => {
    photos.current = held;
  });
  useEffect(
    () => () => {
      const discard = () => discardProofPhotos(photos.current);
      void latestRun.current.then(discard, discard);
    },
    [latestRun],
  );
}

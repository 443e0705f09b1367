import { type RefObject, useEffect, useRef } from "react";
import { discardProofPhotos } from "./proofPhoto";

/**
 * Deletes the photos that a form still holds when it leaves the screen. What is being saved with
 * them at that moment comes to its end first.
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

import { useEffect, useRef } from "react";
import type { CameraChange } from "#/platform/map/mapView.types";

/** How long a camera must rest before the place under it is searched, in milliseconds. */
const settledAfter = 400;

/** Tells where the camera came to rest, once for a movement in several steps. */
export function useSettledCamera(
  onSettled: (change: CameraChange) => void,
): (change: CameraChange) => void {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return (change) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(onSettled, settledAfter, change);
  };
}
